/*
 * Registers itself among the unit's GoDie processors and vetoes a death while it is ready. That
 * veto moves it to Using, where Rebirth.Begin runs; after DelayMs it goes to Cooldown, and
 * Rebirth.End runs on the way out. While the skill is ready, an optional effect on the body shows
 * it.
 */
namespace Skirmish.Battle;

/// <summary>Prevents the next death of its owner: instead, the owner is revived after a delay with part of its hit points.</summary>
[ResMeta(typeof(SkillReviveMeta))]
public sealed class SkillRevive : PassiveSkill, IUnitGieProcessor, IBodyEffect
{
    private IVisual? _validEffect;

    string IBodyEffect.Path => Meta.ValidEffect;
    bool IBodyEffect.IsShown => true;
    private SkillReviveMeta Meta => (SkillReviveMeta)Res.Meta!;

    /// <summary>Returns false to prevent the death.</summary>
    public bool ProcessGoDie(Entity? causer)
    {
        if (State == SkillState.Ready)
            ChangeState(SkillState.Using);

        return State != SkillState.Using;
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupBuff(Meta.BuffId, skinId);
        Warmupper.WarmupArtRes(Meta.ValidEffect, skinId, 1);
    }

    protected override void OnInitialize() => Entity.Unit!.GoDieProcessors.Add(this);

    protected override void OnUninitialize()
    {
        HideValidEffect();
        Entity.Unit!.GoDieProcessors.Remove(this);
    }

    protected override void EnterReady()
    {
        if (Meta.ValidEffect.Length > 0)
            _validEffect ??= BattleHost.View.Attach(this);

        _validEffect?.Changed();
    }

    /// <summary>
    /// Left empty so that the skill waits for a death; the inherited version would begin the
    /// rebirth at once.
    /// </summary>
    protected override void UpdateReady()
    {
    }

    protected override void ExitReady() => HideValidEffect();

    protected override void EnterUsing() => Rebirth.Begin(Entity, Meta.BuffId, 1);

    protected override void UpdateUsing()
    {
        if (CurStateLastTimeMs >= Meta.DelayMs)
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing() => Rebirth.End(Entity, Meta.BuffId, Meta.HpRatio);

    /// <summary>
    /// Can be called repeatedly: leaving Ready and uninitializing may both get here, and the second
    /// call finds null.
    /// </summary>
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
