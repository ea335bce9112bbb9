namespace Skirmish.Battle;

/// <summary>A direction: fixed, from the blackboard, an entity's, or from one entity to another.</summary>
public partial class FsDirParam
{
    public DirParamType Type;
    public FsParamIndex Index1;
    public FsParamIndex Index2 = FsParamIndex.Param1;
    [FixedRad] public long Angle;
}
