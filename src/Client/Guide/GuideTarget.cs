namespace Skirmish.Client;

/// <summary>Finds the nodes and entities that a clip refers to.</summary>
public static class GuideTarget
{
    /// <summary>Finds a node by its <see cref="GuideNode"/> number, or by its path if the number is 0.</summary>
    public static SceneNode? Find(Guide guide, uint nodeId, string path) =>
        nodeId != 0 ? GuideNode.Find(guide.Id, nodeId) : Utility.FindGoByPath(path);

    /// <summary>Returns the living entities with this id on the map. The id 0 stands for the entity that the player controls.</summary>
    public static Entity[] Entities(uint id) => id != 0 ? MapEntities(id) : GameStuff.HostEntity is { } hostEntity ? [hostEntity] : [];

    /// <summary>Like <see cref="Entities"/>, but returns no entities for the id 0.</summary>
    public static Entity[] MapEntities(uint id) =>
        GameStuff.GameContext?.Map.GetMapEntityList(id) is { } list ? [.. list.OfType<Entity>()] : [];

    /// <summary>
    /// Compares the health ratio of the entities. Returns true if any of them is below the ratio, or, if <paramref name="smaller"/> is
    /// false, at or above it. Returns null if none is alive.
    /// </summary>
    public static bool? CheckHp(uint id, bool smaller, long ratio)
    {
        var attributes = Entities(id).Select(static entity => entity.Attr.GetAttr(AttrType.Hp, create: false)).OfType<BaseAttr>().ToList();
        return attributes.Count == 0 ? null : attributes.Exists(health => health.ValueRatio < ratio == smaller);
    }
}
