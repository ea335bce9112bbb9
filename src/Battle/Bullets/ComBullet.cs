namespace Skirmish.Battle;

/// <summary>Base class of all bullets. Subclasses decide how a bullet moves and what it can touch.</summary>
[ResMeta(typeof(ResMetaBullet))]
[RequireCom(typeof(ComMovement))]
public abstract partial class ComBullet : ComBase<ResMetaBullet>, IFrameUpdator
{
    /// <summary>Raised with the entity of each unit that was hit.</summary>
    public Action<Entity>? HitUnitCallback;

    public PoolObjectHandle<ComGameUnit> IgnoreTarget;

    /// <summary>Triggers that run on every unit that is hit.</summary>
    public readonly List<AttackTriger> AtkTriggers = new(InitialCapacity.Small);

    private BulletGroup? _group;

    protected ComBullet()
    {
        _onColliderContact = OnColliderContact;
        _onEntityContact = OnEntityContact;
    }

    public ResMetaBullet BulletMeta => Meta;
    public Vector2d StartPos { get; private set; }
    public int HitUnitCnt { get; private set; }
    public ComMovement? Move => Entity.Movable as ComMovement;

    /// <summary>The range, from the record or the creator.</summary>
    protected long AtkDistance { get; private set; }

    /// <summary>The range after the bullet's attribute was applied.</summary>
    protected long Range => Scaled(AtkDistance);
    protected virtual long EffectScale => FixedMath.One;

    /// <summary>Called once by the creator, right after the entity was created.</summary>
    public virtual void InitBullet(in BulletDynamicData data)
    {
        if (data.AtkDistance > 0)
            AtkDistance = data.AtkDistance;

        IgnoreTarget = data.IgnoreTarget;
        if (data.Group == null)
            return;

        _group = data.Group;
        _group.RefCnt++;
    }

    public void AddAttackTriggers(List<AttackTriger> triggers) => AtkTriggers.AddRange(triggers);

    public bool CheckFlag(BulletFlag flag) => BulletMeta.CheckFlag(flag);

    public virtual void UpdateFrame()
    {
    }

    /// <summary>Class and settings of the bullet component in an entity record. Returns false if it has none.</summary>
    public static bool GetBulletMeta(uint resId, out Type? bulletType, out ResMetaBullet? bulletMeta)
    {
        var com = GetComRes(resId, typeof(ComBullet));
        bulletType = com?.Type;
        bulletMeta = com?.Meta as ResMetaBullet;
        return com != null;
    }

    protected override void Warmup(ResMetaBullet meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.HitFunctions, skinId);
        Warmupper.WarmupFunction(meta.DestroyFunctions, skinId);
        Warmupper.WarmupEffects(skinId, meta.HitEffect, meta.HitTerrainEffect, meta.DestroyEffect, meta.StartEffect);
        Warmupper.WarmupAudio(meta.DestroyAudio, skinId);
        Warmupper.WarmupAudio(meta.HitAudio, skinId);
    }

    /// <summary>Subclasses call this first.</summary>
    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.Bullet = this;
        HitUnitCallback = null;
        AtkDistance = BulletMeta.MaxDistance;
        _group = null;
        IgnoreTarget = null;
        StartPos = createInfo.Pos;
        HitUnitCnt = 0;
        _isExploding = false;
        AtkTriggers.Clear();
        Move?.IgnoreWind = true;
        ListenToContacts();
    }

    /// <summary>Subclasses call this last.</summary>
    protected override void OnUninitialize()
    {
        StopListening();
        if (_group != null && --_group.RefCnt < 1)
            _group.Recycle();

        _group = null;
        Move?.IgnoreWind = false;
        Entity.Bullet = null;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Bullet);

    /// <summary>Multiplies a distance by the bullet's range attribute.</summary>
    protected long Scaled(long distance) => FixedMath.FixMul(distance, Entity.Attr.GetAttrValue(AttrType.AttackDistanceRatio));

    /// <summary>True if a bullet of the same volley has already hit the unit.</summary>
    protected bool CheckTriggerByGroup(ComGameUnit unit) => _group != null && _group.TriggerList.Contains(unit);
    protected void AddTriggerToGroup(ComGameUnit unit) => _group?.TriggerList.Add(unit);
}
