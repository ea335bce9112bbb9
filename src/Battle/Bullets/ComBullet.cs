namespace Skirmish.Battle;

/// <summary>A bullet: flies, hits, explodes. The kinds decide how it flies and what it touches.</summary>
[ResMeta(typeof(ResMetaBullet))]
[RequireCom(typeof(ComMovement))]
public abstract partial class ComBullet : ComBase, IFrameUpdator
{
    /// <summary>The entity of each unit that was hit.</summary>
    public Action<Entity>? HitUnitCallback;

    public PoolObjectHandle<ComGameUnit> IgnoreTarget;
    public List<AttackTriger> AtkTriggers = [];

    public ResMetaBullet BulletMeta { get; private set; } = null!;
    public Vector2d StartPos { get; private set; }
    public int HitUnitCnt { get; private set; }
    public ComMovement? Move => Entity.Movable as ComMovement;

    protected long AtkDistance { get; set; }
    protected BulletGroup? Group { get; private set; }
    protected virtual long EffectScale => FixedMath.One;

    /// <summary>Called once by the creator, right after the entity was created.</summary>
    public virtual void InitBullet(in BulletDynamicData data) => throw new NotSupportedException("ComBullet.InitBullet");
    public void AddAttackTriggers(List<AttackTriger> triggers) => AtkTriggers.AddRange(triggers);

    public bool CheckFlag(BulletFlag flag) => BulletMeta.CheckFlag(flag);

    /// <summary>Ends the bullet with its explosion.</summary>
    public void ProcessExplode(Entity? target) => throw new NotSupportedException("ComBullet.ProcessExplode");

    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComBullet.Warmup");

    public virtual void UpdateFrame()
    {
    }

    /// <summary>The bullet component of an entity record: its class and its settings.</summary>
    public static bool GetBulletMeta(uint resId, out Type? bulletType, out ResMetaBullet? bulletMeta) => throw new NotSupportedException("ComBullet.GetBulletMeta");

    /// <summary>Every kind calls this first.</summary>
    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComBullet.OnInitialize");

    /// <summary>Every kind calls this last.</summary>
    protected override void OnUninitialize() => throw new NotSupportedException("ComBullet.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComBullet.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComBullet.OnDisable");

    /// <summary>True when the contact with another bullet needs nothing more.</summary>
    protected bool ProcessHitBullet(ComBullet? bullet) => throw new NotSupportedException("ComBullet.ProcessHitBullet");
    protected void ProcessHitUnit(ComGameUnit unit) => throw new NotSupportedException("ComBullet.ProcessHitUnit");
    protected void ProcessAtkTriggers(Entity target, long atkPoint, long damage) => throw new NotSupportedException("ComBullet.ProcessAtkTriggers");

    /// <summary>True when the collider stopped the bullet.</summary>
    protected virtual bool ProcessHitTerrain(SimCollider collider) => throw new NotSupportedException("ComBullet.ProcessHitTerrain");

    /// <summary>Whether the volley has already hit the unit.</summary>
    protected bool CheckTriggerByGroup(ComGameUnit unit) => throw new NotSupportedException("ComBullet.CheckTriggerByGroup");
    protected void AddTriggerToGroup(ComGameUnit unit) => throw new NotSupportedException("ComBullet.AddTriggerToGroup");
}
