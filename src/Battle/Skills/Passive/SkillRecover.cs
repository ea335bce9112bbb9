namespace Skirmish.Battle;

/// <summary>Gives its owner a buff if the owner was not hit for the duration of the cooldown.</summary>
[ResMeta(typeof(SkillRecoverMeta))]
public sealed class SkillRecover : PassiveSkill
{
    private readonly ComGameUnit.SufferCallbackFunction _onSuffer;

    public SkillRecover() => _onSuffer = OnUnitSuffer;

    private SkillRecoverMeta Meta => (SkillRecoverMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupBuff(Meta.BuffResId, skinId);
    }

    protected override void OnInitialize() => Entity.Unit!.SufferCallback += _onSuffer;
    protected override void OnUninitialize() => Entity.Unit!.SufferCallback -= _onSuffer;

    // Checked repeatedly, because dead units lose their buffs and cannot get new ones.
    protected override void UpdateUsing() => Entity.Buff.EnsureBuff(Meta.BuffResId, SkinId, Entity, 1);
    protected override void ExitUsing() => Entity.Buff.RemoveBuff(Meta.BuffResId);

    private void OnUnitSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info)
    {
        if (sufferEnt != Entity)
            return;

        if (State == SkillState.Using)
            ChangeState(SkillState.Cooldown);
        else if (State == SkillState.Cooldown)
            SetStoreState(0, 0);
    }
}

public class SkillRecoverMeta
{
    [ResId(typeof(BuffRes))] public uint BuffResId;
}
