/*
 * Holds the owner and its start position from OnStart, and attaches itself to the view as an
 * IAuras, through which the view reads radius, effect and position. Each update notifies the view,
 * then advances a timer that decides when the buff is applied around the owner. OnStop releases
 * the view object and clears the owner.
 */
namespace Skirmish.Battle;

/// <summary>Repeatedly gives a buff to the entities around the target. Paused while the target is dead.</summary>
[ResMeta(typeof(FcAurasMeta))]
public sealed class FcAuras : FunctionClip<FcAuras, FcAurasMeta>, IAuras
{
    private PoolObjectHandle<Entity> _owner;
    private Vector2d _startPos;
    private AurasTimer _timer;
    private IVisual? _circle;

    /// <summary>
    /// An owner without a Unit counts as alive. With CheckAlive off, an existing owner is enough,
    /// even a dead one.
    /// </summary>
    public bool IsShown => _owner.Value is { } owner && (!Meta.CheckAlive || owner.Unit is null or { IsAlive: true });
    public long Radius => Meta.Radius.GetLength(Param);

    Entity IAuras.Entity => _owner.Value!;
    uint IAuras.SkinId => _owner.Value!.SkinId;
    string IAuras.AurasEffect => Meta.AurasEffect;
    bool IAuras.VisableForEnemy => Meta.VisableForEnemy;
    /// <summary>
    /// Null stands for an aura that moves with its owner; otherwise the position captured in
    /// OnStart is used, as in OnUpdate.
    /// </summary>
    Vector2d? IAuras.FixedPos => Meta.Attach ? null : _startPos;

    public override void OnStart()
    {
        _timer.Reset();
        _owner = Meta.Target.GetEntity(Param);
        if (_owner.Value is not { } owner)
            return;

        _startPos = owner.Transform2D.Pos;
        _circle = BattleHost.View.Attach(this);
    }

    public override void OnUpdate(int timeMs)
    {
        _circle?.Changed();
        // Resetting in each hidden frame makes the timer start afresh when the owner is back,
        // instead of resuming a partly elapsed interval.
        if (!IsShown)
            _timer.Reset();
        else if (_timer.Advance(FrameMs, Meta.RefreshTimeMs) && _owner.Value is { } owner)
            Meta.ApplyBuff(owner, Meta.Attach ? owner.Transform2D.Pos : _startPos, Radius, owner.SkinId);
    }

    public override void OnStop()
    {
        // Released before the owner is cleared, because Entity and SkinId of IAuras dereference
        // the owner without a null check.
        _circle?.Release();
        _circle = null;
        _owner = default;
    }

    protected override void Warmup(FcAurasMeta meta, uint skinId)
    {
        Warmupper.WarmupBuff(meta.BuffResId, skinId);
        Warmupper.WarmupArtRes(meta.AurasEffect, skinId, 1);
    }
}

public class FcAurasMeta : AurasDefine
{
    public FsParamIndex Target;
    public bool CheckAlive = true;
    public FsLengthParam Radius = new() { Len = 5_000_000 };

    /// <summary>The aura moves with its owner.</summary>
    public bool Attach = true;
}
