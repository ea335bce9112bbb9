namespace Skirmish.Battle;

/// <summary>A place: fixed, from the blackboard, or an entity's.</summary>
public partial class FsPosParam
{
    public PosParamType Type;
    public FsParamIndex Index1;
    public Vector2d Pos;

    public Vector2d GetPos(FsParam p, int idx = 0) => throw new NotSupportedException("FsPosParam.GetPos");
    public bool TryGetPos(FsParam p, int idx, out Vector2d pos) => throw new NotSupportedException("FsPosParam.TryGetPos");
    public Entity? GetEntity(FsParam p, int idx = 0) => throw new NotSupportedException("FsPosParam.GetEntity");
    public Vector2d GetOffset(FsParam p, int idx = 0) => throw new NotSupportedException("FsPosParam.GetOffset");
}
