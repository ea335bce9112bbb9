/*
 * Creates one child per record item and keeps it in step with this entity through the position,
 * angle and scale callbacks. Entityies[i] belongs to Meta.Items[i], and every update relies on
 * that match, so a destroyed child leaves an empty slot that the loops skip. Children are created
 * disabled and then follow OnEnable and OnDisable.
 */
namespace Skirmish.Battle;

/// <summary>Creates child entities, which are attached to this entity, follow it, and are enabled and destroyed with it.</summary>
[ResMeta(typeof(ResChildEntity))]
public class ComChildEntity : ComBase<ResChildEntity>
{
    /// <summary>One for each item of the record, in the same order. Null if it was destroyed.</summary>
    public readonly PoolObjectHandleList<Entity> Entityies = [];

    /// <summary>
    /// The delegates are created once, because unsubscribing needs a delegate equal to the
    /// subscribed one, and a new lambda would not match.
    /// </summary>
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onMove;
    private readonly Action<long, object?> _onRotate;
    private readonly Action<long, long, Entity?> _onScale;

    public ComChildEntity()
    {
        _onMove = (_, _, _, _) => UpdatePositions();
        _onRotate = OnRotate;
        _onScale = OnScale;
    }

    private ComTransform2D Trans => Entity.Transform2D;
    private BaseAttr ScaleAttr => Entity.Attr.GetAttr(AttrType.Scale, true)!;

    protected override void Warmup(ResChildEntity meta, uint skinId)
    {
        foreach (var item in meta.Items)
            Warmupper.WarmupEntity(item.ResId, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entityies.Clear();
        foreach (var item in Meta.Items)
            Entityies.Add(CreateChild(item));

        // If a single item follows the entity, all of them do.
        if (Array.Exists(Meta.Items, item => item.CtrlPos))
            Trans.PosChangeDelg += _onMove;
        if (Array.Exists(Meta.Items, item => item.CtrlRot))
            Trans.AngleChangeDelg += _onRotate;
        // Unlike position and rotation, scale is checked again per item, in OnScale.
        if (Array.Exists(Meta.Items, item => item.CtrlScale))
            ScaleAttr.ValueUpdateDelg += _onScale;
    }

    protected override void OnUninitialize()
    {
        // Needs no check of the items, because removing a delegate that was not added does
        // nothing.
        Trans.PosChangeDelg -= _onMove;
        Trans.AngleChangeDelg -= _onRotate;
        ScaleAttr.ValueUpdateDelg -= _onScale;
        foreach (var child in Entityies)
            Entity.GameContext.EntityMgr.DestroyEntity(child);

        Entityies.Clear();
    }

    protected override void OnEnable() => EnableAll(true);
    protected override void OnDisable() => EnableAll(false);

    private void EnableAll(bool enable)
    {
        foreach (var child in Entityies)
            child?.Enabled = enable;
    }

    /// <summary>
    /// Builds the child from the entity's current transform. With CtrlScale, an item scale of 2 on
    /// an entity scaled by 1.5 gives 3, otherwise it stays 2. The height is scaled either way.
    /// </summary>
    private Entity? CreateChild(ResChildEntityItem item) => Entity.GameContext.EntityMgr.CreateEntity(new EntityCreateInfo
    {
        OwnerPlayer = Entity.OwnerPlayer,
        CampId = Entity.CampId,
        SkinId = Entity.SkinId,
        Owner = Entity,
        ResId = item.ResId,
        Pos = GetPos(item),
        HeightPos = FixedMath.FixMul(item.Height, Trans.Scale),
        Scale = item.CtrlScale ? FixedMath.FixMul(item.Scale, Trans.Scale) : item.Scale,
        Angle = Trans.Angle + item.Rot,
        Enabled = false,
    });

    /// <summary>
    /// Turns the offset by the entity's angle, then scales it. At position (10, 5), angle 0 and
    /// scale 1.5, an offset of (2, 0) gives (13, 5).
    /// </summary>
    private Vector2d GetPos(ResChildEntityItem item) => Trans.Pos + item.Offset.Rotated(Trans.Angle).FixMul(Trans.Scale);

    private void UpdatePositions()
    {
        for (var i = 0; i < Entityies.Count; i++)
            Entityies[i]?.Transform2D.Pos = GetPos(Meta.Items[i]);
    }

    private void OnRotate(long angle, object? causer)
    {
        for (var i = 0; i < Entityies.Count; i++)
            Entityies[i]?.Transform2D.Angle = angle + Meta.Items[i].Rot;

        // The offsets turn with the entity, so a rotation also moves the children.
        UpdatePositions();
    }

    private void OnScale(long oldScale, long newScale, Entity? causer)
    {
        for (var i = 0; i < Entityies.Count; i++)
        {
            var item = Meta.Items[i];
            if (!item.CtrlScale || Entityies[i] is not { } child)
                continue;

            // Takes the entity's old scale out of the child's attribute before putting the new one
            // in, so that successive changes do not pile up and the child's other scale changes
            // remain.
            child.Attr.ChangeAttr(AttrType.Scale, AttrParam.Mul1, oldScale, Entity, true);
            child.Attr.ChangeAttr(AttrType.Scale, AttrParam.Mul1, newScale, Entity, false);
            child.Transform2D.Pos = GetPos(item);
            child.Transform2D.HeightPos = FixedMath.FixMul(item.Height, newScale);
        }
    }
}

/// <summary>
/// The item order fixes which child belongs to which item, so do not change the array while
/// children exist.
/// </summary>
public class ResChildEntity
{
    public ResChildEntityItem[] Items = [];
}
