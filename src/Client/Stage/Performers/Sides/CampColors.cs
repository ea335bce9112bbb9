namespace Skirmish.Client;

/// <summary>
/// Everything that has a side shows it in one of these colours, and nothing else in the world uses them: the player's own hero,
/// their side, the others, and what belongs to nobody.
/// </summary>
public static class CampColors
{
    public const int Friend = 0, Enemy = 1, Neutral = 2;

    /// <summary>How the player sees a camp.</summary>
    public static int IndexOf(uint campId) => campId == 0 ? Neutral : campId == GameStuff.HostCamp ? Friend : Enemy;

    public static Color Of(int index) => index switch
    {
        Friend => Theme.Friend,
        Enemy => Theme.Enemy,
        _ => Theme.Neutral,
    };

    public static Color Of(uint campId) => Of(IndexOf(campId));

    public static Color Of(Entity entity) => entity == GameStuff.HostEntity ? Theme.Own : Of(entity.CampId);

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
