/*
 * Settings for a repeated ray cast whose angle, distance and ray step are plain numbers, so only
 * the position is a parameter.
 */
namespace Skirmish.Battle;

public class FcRayCastorMeta
{
    public FsPosParam Pos = new();
    [FixedRad] public long Angle;
    public long Dist;
    public bool IgnoreStart;
    public int RayCount = 1;
    public long RayStep = 200_000;
    public PhysicsLayer Target;
    public PhysicsLayer Block;
    public FsParamIndex Executer;
    public int ItvMs = 500;
    public FunctionRes[] StayFunc = [];
    public string PsRes = "";
}
