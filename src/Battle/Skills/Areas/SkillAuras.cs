namespace Skirmish.Battle;

/// <summary>Repeatedly gives a buff to the entities around its owner, while it is active.</summary>
[ResMeta(typeof(SkillAurasMeta))]
public sealed class SkillAuras : PassiveSkill, IAuras
{
    private AurasTimer _timer;
    private IVisual? _circle;

    public bool IsActive { get; set; }
    public SkillAurasMeta Meta => (SkillAurasMeta)Res.Meta!;

    public string AurasEffect => Meta.AurasEffect;
    public long Radius => Meta.Radius;
    public bool IsShown => State == SkillState.Using;
    public bool VisableForEnemy => Meta.VisableForEnemy;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupBuff(Meta.BuffResId, skinId);
        Warmupper.WarmupArtRes(Meta.AurasEffect, skinId, 1);
    }

    protected override void OnInitialize() => IsActive = Meta.Active;

    protected override void OnUninitialize()
    {
        IsActive = false;
        _circle?.Release();
        _circle = null;
    }

    protected override void UpdateReady()
    {
        if (IsActive && ReadyForUse)
            ChangeState(SkillState.Using);
    }

    protected override void EnterUsing()
    {
        _timer.Reset();
        _circle ??= BattleHost.View.Attach(this);
        _circle?.Changed();
    }

    // Updated here, because the skill is still in use while ExitUsing runs.
    protected override void EnterCooldown() => _circle?.Changed();

    protected override void UpdateUsing()
    {
        if (!IsActive || !ReadyForUse)
        {
            ChangeState(SkillState.Cooldown);
            return;
        }

        if (_timer.Advance(FrameSynchr.MsPerFrame, Meta.RefreshTimeMs))
            Meta.ApplyBuff(Entity, Entity.Transform2D.Pos, Meta.Radius, SkinId);
    }
}
