namespace Skirmish.Battle;

/// <summary>The colliders of an entity. They follow its transform one frame later.</summary>
[ResMeta(typeof(ResMetaPhysics2D))]
[RequireCom(typeof(ComTransform2D))]
public partial class ComPhysics2D : ComBase, ISimTransform
{
    /// <summary>Also raised with true after a change of camp.</summary>
    public new Action<bool>? StateChangeCallback;
    public Action? TransformChangeCallback;

    /// <summary>The other collider and the pair, for every event of the body.</summary>
    public Action<SimCollider, CollisionPair>? CollisionEvent;

    /// <summary>The same events when the other collider belongs to an entity.</summary>
    public Action<Entity, CollisionPair>? EntityCollisionEvent;

    public ResMetaPhysics2D Meta { get; private set; } = null!;
    public SimCollider MainCollider => throw new NotSupportedException("ComPhysics2D.MainCollider");
    public bool IsColliderEnable => MainCollider.IsEnable;

    /// <summary>The bounding radius of the main collider.</summary>
    public long Radius => throw new NotSupportedException("ComPhysics2D.Radius");

    Vector2d ISimTransform.Pos
    {
        get => Entity.Transform2D.Pos;
        set => Entity.Transform2D.SetPosition(value, TransformType.Collision, this);
    }

    long ISimTransform.Angle
    {
        get => Entity.Transform2D.Angle;
        set => Entity.Transform2D.SetAngle(value, this);
    }

    long ISimTransform.Scale => Entity.Transform2D.Scale;

    public SimCollider? GetCollider(int idx) => throw new NotSupportedException("ComPhysics2D.GetCollider");

    /// <summary>A circle that only detects.</summary>
    public SimCollider AddSensor(long radius, PhysicsLayer mask, CampCheckType cct, bool ignoreScale) => throw new NotSupportedException("ComPhysics2D.AddSensor");
    public void RemoveSensor(SimCollider sensor) => throw new NotSupportedException("ComPhysics2D.RemoveSensor");

    /// <summary>Adds or removes target layers of the main collider until <see cref="RevertTargetMask"/> with the same arguments.</summary>
    public void ModifyTargetMask(bool add, PhysicsLayer mask) => throw new NotSupportedException("ComPhysics2D.ModifyTargetMask");
    public void RevertTargetMask(bool add, PhysicsLayer mask) => throw new NotSupportedException("ComPhysics2D.RevertTargetMask");
    public int GetCategoryCount(PhysicsLayer mask) => throw new NotSupportedException("ComPhysics2D.GetCategoryCount");

    /// <summary>Whether the main colliders of both bodies touch in this frame.</summary>
    public bool CheckContract(ComPhysics2D? phy) => phy != null && MainCollider.CheckContract(phy.MainCollider);

    public static long GetPhysicsRadius(uint resId) => throw new NotSupportedException("ComPhysics2D.GetPhysicsRadius");
    public static long GetPhysicsWidth(uint resId) => throw new NotSupportedException("ComPhysics2D.GetPhysicsWidth");
    public static long GetPhysicsHeight(uint resId) => throw new NotSupportedException("ComPhysics2D.GetPhysicsHeight");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComPhysics2D.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComPhysics2D.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComPhysics2D.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComPhysics2D.OnDisable");
}
