namespace Skirmish.Client;

/// <summary>
/// The colours of the sides: the local player's fighter, the own side, the enemy, and neutral entities. Nothing else in the scene uses
/// these colours. Defined in <see cref="GameConfig"/>, which may have different colours for health bars.
/// </summary>
public static class CampColors
{
    public const int Friend = 0, Enemy = 1, Neutral = 2;

    public static Color Own => All.Self;

    private static CampColorGroup All => GameConfig.Instance.CampColor;

    /// <summary>Returns how the local player sees a side: as friend, enemy or neutral.</summary>
    public static int IndexOf(uint campId) => campId == 0 ? Neutral : campId == GameStuff.HostCamp ? Friend : Enemy;

    public static Color Of(int index) => index switch
    {
        Friend => All.SelfCamp,
        Enemy => All.EnemyCamp,
        _ => All.MidCamp,
    };

    public static Color Of(uint campId) => Of(IndexOf(campId));

    /// <summary>Everything that the local player owns has the local player's colour.</summary>
    public static Color Of(Entity entity) => entity.OwnerPlayer is { } player ? Of(player) : Of(entity.CampId);

    public static Color Of(BattlePlayer player) => player == GameStuff.HostPlayer ? Own : Of(player.CampId);

    extension(SceneNode node)
    {
        /// <summary>Shows the side on the object if it has a <see cref="CampColorizer"/>.</summary>
        public void ShowCamp(uint campId)
        {
            if (node.Get<CampColorizer>() is { } colors)
                colors.CampId = campId;
        }
    }
}
