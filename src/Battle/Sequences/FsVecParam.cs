namespace Skirmish.Battle;

/// <summary>A vector: fixed, from the blackboard, or taken from an entity.</summary>
public partial class FsVecParam
{
    public VecParamType Type = VecParamType.Fixed;
    public FsParamIndex Index1;
    public Vector2d Fixed;

    public Vector2d GetVec(FsParam p, int idx = 0) => throw new NotSupportedException("FsVecParam.GetVec");
}
