namespace Skirmish.Battle;

/// <content>Born points. An id is a camp, and only the points of the current group count.</content>
public partial class Map
{
    public BornPointGroup? CurrentBornPointGroup { get; private set; }

    /// <summary>0 without a group. A change disables the old group and enables the new one.</summary>
    public uint CurrentBornPointGroupId
    {
        get => CurrentBornPointGroup?.GroupId ?? 0;
        set => throw new NotSupportedException("Map.set");
    }

    public BornPointGroup GetBornPointGroup(uint groupId) => throw new NotSupportedException("Map.GetBornPointGroup");
    public bool HasBornPoint(uint id) => GetBornPoint(id) != null;
    public BornPoint? GetBornPoint(uint id) => CurrentBornPointGroup?.GetBornPoint(id);
    public Vector2d GetBornPointCenter(uint id) => GetBornPoint(id)?.Info.Pos ?? Vector2d.Zero;

    /// <summary>A place to appear at, anywhere safe when the camp has none.</summary>
    public Vector2d GetBornPos(uint id) => GetBornPoint(id)?.GetRandomPos() ?? GetRandomPosOnGroundNoDanger();
    public Vector2d GetBornPos(uint groupId, uint id) =>
        GetBornPointGroup(groupId).GetBornPoint(id)?.GetRandomPos() ?? GetRandomPosOnGroundNoDanger();

    public bool IsInBornPoint(Entity ent) => throw new NotSupportedException("Map.IsInBornPoint");
    public bool IsInSelfBornPoint(Entity? ent) => throw new NotSupportedException("Map.IsInSelfBornPoint");

    /// <summary>Moves the entity out of all born points.</summary>
    public void ComputeBornPointRepulse(Entity ent, TransformType tt) => throw new NotSupportedException("Map.ComputeBornPointRepulse");
}
