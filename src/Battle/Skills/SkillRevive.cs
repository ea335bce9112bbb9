namespace Skirmish.Battle;

/// <summary>Saves its owner from the next death: he lies still for a while and comes back with a part of his health.</summary>
[ResMeta(typeof(SkillReviveMeta))]
public sealed class SkillRevive : PassiveSkill, IUnitGieProcessor
{
    private const float EffectTime = 2;

    private IVisual? _validEffect;

    public SkillReviveMeta Meta => (SkillReviveMeta)Res.Meta!;

    /// <summary>Whether the owner may die now.</summary>
    public bool ProcessGoDie(Entity? causer)
    {
        if (State == SkillState.Ready)
            ChangeState(SkillState.Using);

        return State != SkillState.Using;
    }

    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        var meta = (SkillReviveMeta)res.Meta!;
        Warmupper.WarmupBuff(meta.BuffId, skinId);
        Warmupper.WarmupArtRes(meta.ValidEffect, skinId, 1);
    }

    protected override void OnInitialize() => Entity.Unit!.GoDieProcessor = this;

    protected override void OnUninitialize()
    {
        HideValidEffect();
        Entity.Unit!.GoDieProcessor = null;
    }

    protected override void EnterReady()
    {
        if (Meta.ValidEffect.Length > 0)
            _validEffect ??= BattleHost.View.Attach(this);

        _validEffect?.Changed();
    }

    protected override void UpdateReady()
    {
    }

    protected override void ExitReady() => HideValidEffect();

    protected override void EnterUsing()
    {
        Entity.Unit!.HpAttr.SetBaseValue(1, Entity);
        Entity.Buff.ClearRemovableBuffs();
        Entity.Buff.AddBuff(Meta.BuffId, Entity.SkinId, Entity, 1, 0);
        Entity.Physics2D!.AddDisable();
        Entity.GetComponent<ComCarryPackage>()?.Drop();
        Entity.GetComponent<ComPropPackage>()?.DropAllProps();
        foreach (var skill in UnitSkills.Skills)
            skill.Break();
    }

    protected override void UpdateUsing()
    {
        if (CurStateLastTimeMs >= Meta.DelayMs)
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing()
    {
        Entity.Buff.RemoveBuff(Meta.BuffId, Entity);
        Entity.Physics2D!.RemoveDisable();
        var hp = FixedMath.FixMul(Entity.Attr.GetAttrValue(AttrType.MaxHp), Meta.HpRatio);
        Entity.Unit!.HpAttr.SetBaseValue(FixedMath.FixMul(hp, Entity.Attr.GetAttrValue(AttrType.HpRecoverRatio)), Entity);

        BattleHost.View.Effect(new EffectCall(GameConfig.Instance.RebirthEffect, 0, EffectTime) { On = Entity, By = Entity });
        BattleHost.View.Sound(new SoundCall(GameConfig.Instance.RebirthAudio, 0) { On = Entity, By = Entity });
    }

    private void HideValidEffect()
    {
        _validEffect?.Release();
        _validEffect = null;
    }
}

public class SkillReviveMeta
{
    public int DelayMs = 2000;
    public string ValidEffect = "";
    [ResId(typeof(BuffRes))] public uint BuffId;
    public long HpRatio = 100_000;
}
