namespace Skirmish.Battle;

/// <summary>
/// The colliders of an entity. They are updated after collision detection, which therefore uses the transforms of the previous frame.
/// </summary>
[ResMeta(typeof(ResMetaPhysics2D))]
[RequireCom(typeof(ComTransform2D))]
public partial class ComPhysics2D : ComBase<ResMetaPhysics2D>, ISimTransform
{
    /// <summary>Raised with true when the body is enabled or its camp changes, with false when it is disabled.</summary>
    public new Action<bool>? StateChangeCallback;
    public Action? TransformChangeCallback;

    /// <summary>Raised for every collision event of the body, with the other collider and the collision pair.</summary>
    public Action<SimCollider, CollisionPair>? CollisionEvent;

    /// <summary>Like <see cref="CollisionEvent"/>, but only if the other collider belongs to an entity.</summary>
    public Action<Entity, CollisionPair>? EntityCollisionEvent;

    private readonly Action<SimCollider, SimCollider, CollisionPair> _onCollision;
    private readonly Action<Entity, uint> _onCampChange;
    private readonly Action _updateTransform;
    private readonly FastList<SimCollider> _colliders = [];
    private ComTransform2D _trans = null!;

    public ComPhysics2D()
    {
        _onCollision = OnCollision;
        _onCampChange = OnCampChange;
        _updateTransform = UpdateTransform;
    }

    public SimCollider MainCollider => _colliders[0];
    public bool IsColliderEnable => MainCollider.IsEnable;

    /// <summary>The bounding radius of the main collider.</summary>
    public long Radius => MainCollider.Shape!.BoundRaidus;

    Vector2d ISimTransform.Pos
    {
        get => _trans.Pos;
        set => _trans.SetPosition(value, TransformType.Collision, this);
    }

    long ISimTransform.Angle
    {
        get => _trans.Angle;
        set => _trans.SetAngle(value, this);
    }

    long ISimTransform.Scale => _trans.Scale;

    public SimCollider? GetCollider(int idx) => (uint)idx < (uint)_colliders.Count ? _colliders[idx] : null;

    /// <summary>True if the main colliders of both bodies touch in this frame.</summary>
    public bool CheckContract(ComPhysics2D? phy) => phy != null && MainCollider.CheckContract(phy.MainCollider);

    public static long GetPhysicsRadius(uint resId) => GetScaledSize(resId, shape => shape.ShapeRadius);
    public static long GetPhysicsWidth(uint resId) => GetScaledSize(resId, shape => shape.ShapeWidth);
    public static long GetPhysicsHeight(uint resId) => GetScaledSize(resId, shape => shape.ShapeHeight);

    private static long GetScaledSize(uint resId, Func<IShapeDefine, long> size) =>
        GetComMeta<ResMetaPhysics2D>(resId)?.Def.Meta is IShapeDefine shape
            ? FixedMath.FixMul(ComTransform2D.GetEntityScale(resId), size(shape))
            : 0;

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.Physics2D = this;
        Entity.CampChangeCallback += _onCampChange;
        _trans = Entity.Transform2D;

        StateChangeCallback = null;
        CollisionEvent = null;
        EntityCollisionEvent = null;
        CreateColliders();
    }

    protected override void OnUninitialize()
    {
        RemoveColliders();
        _targetMaskChanges.Clear();
        _trans = null!;
        Entity.CampChangeCallback -= _onCampChange;
        Entity.Physics2D = null;
    }

    protected override void OnEnable()
    {
        _trans.FrameChangeCallback += _updateTransform;
        UpdateTransform();
        EnableColliders(true);
        StateChangeCallback.Raise(true);
    }

    protected override void OnDisable()
    {
        _trans.FrameChangeCallback -= _updateTransform;
        EnableColliders(false);
        StateChangeCallback.Raise(false);
    }

    private void UpdateTransform()
    {
        for (var i = 0; i < _colliders.Count; i++)
        {
            _colliders[i].UpdateTransform();
            _colliders[i].SetDirty();
        }

        TransformChangeCallback.Raise();
    }

    private void OnCampChange(Entity entity, uint camp)
    {
        for (var i = 0; i < _colliders.Count; i++)
        {
            _colliders[i].SetCamp((int)camp);
            _colliders[i].SetDirty();
        }

        StateChangeCallback.Raise(true);
    }

    private void OnCollision(SimCollider self, SimCollider other, CollisionPair pair)
    {
        CollisionEvent?.Invoke(other, pair);
        if (EntityCollisionEvent != null && other.UserData is Entity entity)
            EntityCollisionEvent(entity, pair);
    }
}
