namespace Skirmish.Battle;

/// <summary>Reads a slot of the blackboard. The offset is the index of the target.</summary>
public static class FsParamIndexExtensions
{
    public static Entity? GetEntity(this FsParamIndex i, FsParam p, int offset = 0) => p.GetEntity((int)i + offset);
    public static Vector2d GetVector(this FsParamIndex i, FsParam p, int offset = 0) => p.GetVector((int)i + offset);
    public static long GetLong(this FsParamIndex i, FsParam p, int offset = 0) => p.GetLong((int)i + offset);
    public static IVisual? GetGameObject(this FsParamIndex i, FsParam p, int offset = 0) => p.GetGameObject((int)i + offset);

    public static T? GetObject<T>(this FsParamIndex i, FsParam p, int offset = 0)
        where T : class => p.GetObject<T>((int)i + offset);

    /// <summary>Returns the entities in consecutive slots from this one on.</summary>
    public static FsEntityRange GetEntities(this FsParamIndex i, FsParam p, FsIntParam count) => new(p, (int)i, count.GetInt(p));
}
