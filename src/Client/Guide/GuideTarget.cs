namespace Skirmish.Client;

/// <summary>What a step of a guide is about.</summary>
public static class GuideTarget
{
    /// <summary>What templates mark with this number for the guide; 0 goes by the path.</summary>
    public static SceneNode? Find(Guide guide, uint nodeId, string path) =>
        nodeId != 0 ? GuideNode.Find(guide.Id, nodeId) : Utility.FindGoByPath(path);

    /// <summary>The living entities with this id on the map; 0 is whom the player steers.</summary>
    public static Entity[] Entities(uint id) => id != 0 ? Listed(id) : GameStuff.HostEntity is { } own ? [own] : [];

    /// <summary>The same, and 0 is nobody.</summary>
    public static Entity[] Listed(uint id) =>
        GameStuff.GameContext?.Map.GetMapEntityList(id) is { } list ? [.. list.OfType<Entity>()] : [];

    /// <summary>
    /// Somebody of them has less life than this share; else, somebody has as much. Without anybody alive it is neither.
    /// </summary>
    public static bool? CheckHp(uint id, bool smaller, long ratio)
    {
        var lives = Entities(id).Select(static entity => entity.Attr.GetAttr(AttrType.Hp, create: false)).OfType<BaseAttr>().ToList();
        return lives.Count == 0 ? null : lives.Exists(life => life.ValueRatio < ratio == smaller);
    }
}
