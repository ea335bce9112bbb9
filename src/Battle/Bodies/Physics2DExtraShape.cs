namespace Skirmish.Battle;

/// <summary>A further collider of a body. It shares the main collider's masks or has its own.</summary>
public class Physics2DExtraShape
{
    public Vector2d Offset;
    public bool ShareMask = true;
    public PhysicsLayer Mask;
    public PhysicsLayer CMask;
    public PhysicsLayer TargetMask;
    public PhysicsLayer TargetCMask;
    public ShapeDefine Def = new();
}
