namespace Skirmish.Battle;

/// <summary>A direction: fixed, from the blackboard, an entity's, or from one entity to another.</summary>
public partial class FsDirParam
{
    public DirParamType Type;
    public FsParamIndex Index1;
    public FsParamIndex Index2 = FsParamIndex.Param1;
    [FixedRad] public long Angle;

    public Vector2d GetDir(FsParam p, int idx = 0) => throw new NotSupportedException("FsDirParam.GetDir");
    public long GetAngle(FsParam p, int idx = 0) => throw new NotSupportedException("FsDirParam.GetAngle");
}
