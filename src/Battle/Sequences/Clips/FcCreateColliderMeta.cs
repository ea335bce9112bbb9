/*
 * Settings for a collider: its placement, shape, scale and target layers, with separate function
 * lists for enter, exit and stay, which are empty by default.
 */
namespace Skirmish.Battle;

public class FcCreateColliderMeta
{
    public FsPosParam Pos = new();
    public bool Dynamic;
    public Vector2d Offset;
    [FixedRad] public long Angle;
    public ShapeDefine Shape = new();
    public FsLengthParam Scale = new() { Len = 1_000_000 };
    public FsParamIndex Camp;
    public CampCheckType Cct = CampCheckType.All;
    public PhysicsLayer TargetMask;
    public FsParamIndex Executer;
    public FunctionRes[] EnterFunc = [];
    public FunctionRes[] ExitFunc = [];
    public int StayItvMs;
    public FunctionRes[] StayFunc = [];
}
