namespace Skirmish.Battle;

public class ResMetaPhysics2D
{
    /// <summary>
    /// The camps whose colliders the body detects. A body that only detects enemies also passes through colliders that detect nothing
    /// themselves, such as walls. Bullets therefore keep the default, and choose their targets in their own record.
    /// </summary>
    public CampCheckType Cct = CampCheckType.All;

    /// <summary>
    /// The layers of the body. The Target masks select the layers that it detects. Only the masks with a C make bodies push each other
    /// apart.
    /// </summary>
    public PhysicsLayer Mask;
    public PhysicsLayer CMask;
    public PhysicsLayer TargetMask;
    public PhysicsLayer TargetCMask;
    public ColliderFlag Flag;
    public int Priority;
    public Vector2d Offset;
    public ShapeDefine Def = new();
    public bool AddBody;
    public long BodyScale = 1_000_000;
    public Physics2DExtraShape[] ExtraShapes = [];
}
