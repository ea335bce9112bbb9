namespace Skirmish.Battle;

/// <summary>Repeatedly adds a buff to entities near its own, and runs functions on them.</summary>
[ResMeta(typeof(CrystalAurasMeta))]
public sealed class CrystalAuras : Crystal<CrystalAurasMeta>, IAuras
{
    private int _timeMs;
    private IVisual? _circle;

    public bool IsShown => !IsDead;

    Entity IAuras.Entity => Entity!;
    uint IAuras.SkinId => Entity!.SkinId;
    string IAuras.AurasEffect => Meta.AurasEffect;
    long IAuras.Radius => Meta.Radius;
    Vector2d IAuras.Offset => Meta.Ground ? Vector2d.Zero : Entity!.Transform2D.BodyCenterOffset;

    public override void UpdateFrame()
    {
        _circle?.Changed();
        if (IsDead)
            return;

        _timeMs += FrameMs;
        if (_timeMs < Meta.ItvlMs)
            return;

        _timeMs = 0;
        ApplyAura(Entity!);
    }

    protected override void Warmup(CrystalAurasMeta meta, uint skinId)
    {
        Warmupper.WarmupArtRes(meta.AurasEffect, skinId, 1);
        Warmupper.WarmupBuff(meta.BuffId, skinId);
        Warmupper.WarmupFunction(meta.Fn, skinId);
    }

    protected override void OnInitialize() => _timeMs = 0;

    protected override void OnAttach()
    {
        _circle = BattleHost.View.Attach(this);
        _circle?.Changed();
    }

    protected override void OnDetach()
    {
        _circle?.Release();
        _circle = null;
    }

    private void ApplyAura(Entity entity)
    {
        var (center, layer) = Meta.Ground
            ? (entity.Transform2D.Pos, PhysicsLayer.Unit)
            : (entity.Transform2D.BodyCenterPos, PhysicsLayer.Body);
        var entities = Context.CollisionMgr.GetObjectsIncircle<Entity>(center, Meta.Radius, (int)entity.CampId, Meta.Camp, (uint)layer);
        foreach (var ent in entities)
        {
            if (!ent.Enabled || !TargetFilter.Check(Meta.Filter, Context, entity, ent))
                continue;

            AddBuff(Meta.BuffId, ent);
            FunctionManager.ExecFunction(Meta.Fn, Context, entity, ent);
        }

        entities.RecycleToObjectPool();
    }
}

public class CrystalAurasMeta
{
    public long Radius = FixedMath.One;

    /// <summary>
    /// Searches for units around the position on the ground. Otherwise searches for bodies around the center of the body.
    /// </summary>
    public bool Ground = true;
    public string AurasEffect = "";
    public CampCheckType Camp = CampCheckType.All;

    /// <summary>Has no effect: <see cref="Ground"/> determines the layer.</summary>
    public PhysicsLayer Mask = PhysicsLayer.Unit;
    public TargetFilterRes[] Filter = [];
    public int ItvlMs = 100;
    [ResId(typeof(BuffRes))] public uint BuffId;
    public FunctionRes[] Fn = [];
}
