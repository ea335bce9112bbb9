namespace Skirmish.Battle;

/// <summary>The path of a single entity.</summary>
public class DynPathMoveMeta : DynMeta
{
    public long Speed = 1_000_000;
    public Vector2d Offset;
    public uint PathId;
}
