namespace Skirmish.Client;

/// <summary>
/// Everything that has a side shows it in one of these colours, and nothing else in the world uses them: the player's own hero,
/// their side, the others, and what belongs to nobody. They stand in <see cref="GameConfig"/>, where bars may have others.
/// </summary>
public static class CampColors
{
    public const int Friend = 0, Enemy = 1, Neutral = 2;

    public static Color Own => All.Self;

    private static CampColorGroup All => GameConfig.Instance.CampColor;

    /// <summary>How the player sees a camp.</summary>
    public static int IndexOf(uint campId) => campId == 0 ? Neutral : campId == GameStuff.HostCamp ? Friend : Enemy;

    public static Color Of(int index) => index switch
    {
        Friend => All.SelfCamp,
        Enemy => All.EnemyCamp,
        _ => All.MidCamp,
    };

    public static Color Of(uint campId) => Of(IndexOf(campId));

    public static Color Of(Entity entity) => entity == GameStuff.HostEntity ? Own : Of(entity.CampId);

    public static Color Of(BattlePlayer player) => player == GameStuff.HostPlayer ? Own : Of(player.CampId);

    extension(SceneNode node)
    {
        /// <summary>Shows whose side a thing is on, if it has something that does.</summary>
        public void ShowCamp(uint campId)
        {
            if (node.Get<CampColorizer>() is { } colors)
                colors.CampId = campId;
        }
    }
}
