namespace Skirmish.Battle;

public class ResMetaPhysics2D
{
    /// <summary>
    /// The camps that the body meets. One that looks at enemies only passes through whatever detects nothing by itself, such
    /// as walls: a bullet leaves this alone, and its own record says whom it hits.
    /// </summary>
    public CampCheckType Cct = CampCheckType.All;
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
