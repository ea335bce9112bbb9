namespace Skirmish.Battle;

/// <summary>A way to go: fixed, from the blackboard, along an entity's direction, or between two entities.</summary>
public partial class FsOffsetParam
{
    public OffsetParamType Type = OffsetParamType.FixedOffset;
    public FsParamIndex Index1;
    public FsParamIndex Index2 = FsParamIndex.Param1;
    public long Mul = 1_000_000;
    public Vector2d Offset;

    public Vector2d GetOffset(FsParam p, int idx = 0) => throw new NotSupportedException("FsOffsetParam.GetOffset");
}
