namespace Skirmish.Battle;

/// <summary>A place: fixed, from the blackboard, or an entity's.</summary>
public partial class FsPosParam
{
    public PosParamType Type;
    public FsParamIndex Index1;
    public Vector2d Pos;
}
