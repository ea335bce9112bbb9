namespace Skirmish.Battle;

/// <summary>Gives the caster a shield for a limited time. The shield is a separate entity, which is disabled when not in use.</summary>
[ResMeta(typeof(SkillEnergyShieldMeta))]
public sealed class SkillEnergyShield : Skill
{
    private const float EffectTime = 2;

    private readonly Action<ComShield, Entity, long> _onShieldSuffer;
    private PoolObjectHandle<Entity> _shieldEntity;
    private int _activeLeftTimeMs;
    private long _leftHp;

    public SkillEnergyShield() => _onShieldSuffer = (_, _, damage) => _leftHp -= damage;

    public override CastType CastType => CastType.Self;
    public override int CastCount => 0;

    public bool IsActive
    {
        get;
        private set
        {
            if (field == value)
                return;

            field = value;
            if (value)
                OnActive();
            else
                OnDeactive();
        }
    }

    private SkillEnergyShieldMeta Meta => (SkillEnergyShieldMeta)Res.Meta!;

    /// <summary>The shield is limited by damage as well as by time.</summary>
    private bool HasLimitedHp => Meta.Hp > 0;

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        if (Refusal is { } refusal)
            return refusal;

        ConvertSkillInput(input);
        if (State == SkillState.Ready && input.Type == SkillInputType.Release)
            ChangeState(SkillState.Using);

        return SkillInputResult.Success;
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupEntity(Meta.ShieldResId, skinId);
        Warmupper.WarmupBuff(Meta.BuffId, skinId);
        Warmupper.WarmupAudio(Meta.OpenAudio, skinId);
        Warmupper.WarmupAudio(Meta.CloseAudio, skinId);
        Warmupper.WarmupArtRes(Meta.CloseEffect, skinId, 1);
    }

    protected override void OnInitialize()
    {
        var info = GetCreateInfo(Meta.ShieldResId, Entity.SkinId);
        info.Enabled = false;
        _shieldEntity = Entity.GameContext.EntityMgr.CreateEntity(info);
        if (HasLimitedHp)
            _shieldEntity.Value?.GetComponent<ComShield>()?.SufferDamageEvent += _onShieldSuffer;
    }

    protected override void OnUninitialize()
    {
        IsActive = false;
        _shieldEntity.Value?.DestroySelf();
        _shieldEntity = default;
    }

    // Casting again while the shield is active does not extend it.
    protected override void EnterUsing()
    {
        IsActive = true;
        ChangeState(SkillState.Cooldown);
    }

    protected override void OnUpdate()
    {
        if (!IsActive)
            return;

        _activeLeftTimeMs -= FrameSynchr.MsPerFrame;
        if (IsStillActive())
            FollowCaster();
        else
            IsActive = false;
    }

    private bool IsStillActive() =>
        _activeLeftTimeMs >= 0
        && ReadyForUse
        && !Entity.Abnormity.Check(EntityAbnormityType.Invisable)
        && (!HasLimitedHp || _leftHp > 0);

    private void OnActive()
    {
        _leftHp = HasLimitedHp && Meta.AttrType != AttrType.None
            ? FixedMath.FixMul(Meta.Hp, Entity.Attr.GetAttrValue(Meta.AttrType))
            : Meta.Hp;
        _activeLeftTimeMs = Meta.EffectTimeMs;
        _shieldEntity.Value?.Enabled = true;
        FollowCaster();
        if (Meta.BuffId != 0)
            Entity.Buff.AddBuff(Meta.BuffId, SkinId, Entity, 1, 0);

        foreach (var item in Meta.AoList)
            Entity.View.AddAnimOverride(item.Src, item.Dest);

        PlaySound(Meta.OpenAudio);
    }

    private void OnDeactive()
    {
        _shieldEntity.Value?.Enabled = false;
        if (Meta.BuffId != 0)
            Entity.Buff.RemoveBuff(Meta.BuffId, Entity);

        foreach (var item in Meta.AoList)
            Entity.View.RemoveAnimOverride(item.Src, item.Dest);

        PlaySound(Meta.CloseAudio);
        if (_shieldEntity.Value is { } shield)
            ShowEnd(shield.Transform2D.Scale);
    }

    private void FollowCaster()
    {
        if (_shieldEntity.Value is not { } shield)
            return;

        shield.Transform2D.SetPosition(Entity.Transform2D.Pos, TransformType.Move, null);
        shield.Transform2D.SetDirection(Entity.Transform2D.Direction, null);
    }

    private void ShowEnd(long size) => BattleHost.View.Effect(new EffectCall(Meta.CloseEffect, Entity.SkinId, EffectTime)
    {
        Pos = Entity.Transform2D.Pos,
        Height = Entity.Transform2D.Height / 2,
        Scale = size,
        Clip = true,
    });

    private void PlaySound(string path) => BattleHost.View.Sound(new SoundCall(path, Entity.SkinId) { On = Entity });
}
