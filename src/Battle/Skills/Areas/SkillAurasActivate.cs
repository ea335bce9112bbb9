namespace Skirmish.Battle;

/// <summary>An aura that is activated by a cast. Only one aura in <see cref="ComSkill.Slots"/> is active at a time.</summary>
[ResMeta(typeof(SkillAurasActivateMeta))]
public sealed class SkillAurasActivate : Skill, IAuras
{
    private AurasTimer _timer;
    private IVisual? _circle;

    public override CastType CastType => CastType.Self;
    public override CampTypeMask CampType => Meta.TargetCamp;
    public override UnitTypeFlag TargetType => Meta.TargetType;

    public bool IsAurasActive
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            _timer.Reset();
            if (value && Meta.AurasEffect.Length > 0)
                _circle ??= BattleHost.View.Attach(this);

            _circle?.Changed();
        }
    }

    public string AurasEffect => Meta.AurasEffect;
    public long Radius => CastDistance;
    public bool IsShown => IsAurasActive;

    public SkillAurasActivateMeta Meta => (SkillAurasActivateMeta)Res.Meta!;

    public override void Update()
    {
        base.Update();
        if (State == SkillState.Invalid || !IsAurasActive)
            return;

        if (Entity.Unit is { IsAlive: false })
            IsAurasActive = false;
        else if (_timer.Advance(FrameSynchr.MsPerFrame, Meta.RefreshTimeMs))
            AurasTimer.ApplyBuff(this, CastDistance, Meta.BuffResId);
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.ActivateFunc, skinId);
        Warmupper.WarmupBuff(Meta.BuffResId, skinId);
        Warmupper.WarmupArtRes(Meta.AurasEffect, skinId, 1);
    }

    protected override void OnInitialize() => AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Raidus);

    protected override void OnUninitialize()
    {
        IsAurasActive = false;
        _circle?.Release();
        _circle = null;
    }

    protected override void EnterUsing()
    {
        foreach (var slot in UnitSkills.Slots)
        {
            if (slot.Skill is SkillAurasActivate other && other != this)
                other.IsAurasActive = false;
        }

        IsAurasActive = true;
        FunctionManager.ExecFunction(Meta.ActivateFunc, Entity.GameContext, Entity, Entity);
        AurasTimer.ApplyBuff(this, CastDistance, Meta.BuffResId);
        ChangeState(SkillState.Cooldown);
    }
}
