/*
 * Ties a buff to the Using state: EnterUsing adds it, and ExitUsing removes it unless the record
 * says otherwise. The unit's suffer and damage callbacks lead to Interrupt, which ends Using or
 * sets a running cooldown back. The record's flags decide which callbacks are subscribed in
 * OnInitialize. Trigger enters Using directly from any other state.
 */
namespace Skirmish.Battle;

/// <summary>Gives its owner a buff while the owner is out of combat.</summary>
[ResMeta(typeof(SkillOocBuffMeta))]
public sealed class SkillOocBuff : PassiveSkill, ITriggerableSkill
{
    /// <summary>
    /// Both delegates are created once, so subscribing and unsubscribing use the same instance.
    /// </summary>
    private readonly ComGameUnit.SufferCallbackFunction _onSuffer;
    private readonly ComGameUnit.DamageCallbackFunction _onDamage;

    public SkillOocBuff()
    {
        _onSuffer = OnUnitSuffer;
        _onDamage = OnUnitDamage;
    }

    private SkillOocBuffMeta Meta => (SkillOocBuffMeta)Res.Meta!;

    public void Trigger(int cnt)
    {
        // Already in Using, so the buff is not added a second time.
        if (State == SkillState.Using)
            return;

        SetStoreState(1, 0);
        ChangeState(SkillState.Using);
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupBuff(Meta.BuffResId, skinId);
    }

    protected override void OnInitialize()
    {
        // Either flag needs this callback; OnUnitSuffer tells the two cases apart.
        if (Has(OocBuffFlag.BreakOnSuffer | OocBuffFlag.BreakOnSufferFromPlayer))
            Entity.Unit!.SufferCallback += _onSuffer;

        if (Has(OocBuffFlag.BreakOnDamage))
            Entity.Unit!.DamageCallback.Add(_onDamage);
    }

    protected override void OnUninitialize()
    {
        // Also clears a buff that DontRemoveBuffOnBreak left behind after an interruption.
        Entity.Buff.RemoveBuff(Meta.BuffResId);
        // Needs no flag check, because removing a handler that was not added to a delegate does
        // nothing.
        Entity.Unit!.SufferCallback -= _onSuffer;
        Entity.Unit.DamageCallback.Remove(_onDamage);
    }

    protected override void EnterUsing() => Entity.Buff.AddBuff(Meta.BuffResId, SkinId, Entity, 1, 0);

    protected override void UpdateUsing()
    {
        // The buff can also end by itself or be removed elsewhere; the cooldown then starts here.
        if (!Entity.Buff.HasBuff(Meta.BuffResId))
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing()
    {
        if (!Has(OocBuffFlag.DontRemoveBuffOnBreak))
            Entity.Buff.RemoveBuff(Meta.BuffResId);
    }

    private bool Has(OocBuffFlag flag) => (Meta.Flag & flag) != 0;

    private void OnUnitSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info)
    {
        // Without BreakOnSuffer, the subscription implies BreakOnSufferFromPlayer, so only an
        // attacker with an OwnerPlayer interrupts. A hit with no attacker then has no effect.
        if (sufferEnt == Entity && (Has(OocBuffFlag.BreakOnSuffer) || atkEnt?.OwnerPlayer != null))
            Interrupt();
    }

    private void OnUnitDamage(Entity? source, ComGameUnit target, ref AttackInfo info)
    {
        if (source == Entity)
            Interrupt();
    }

    /// <summary>Ends the buff and starts the cooldown, or restarts the cooldown if it is already running.</summary>
    private void Interrupt()
    {
        if (State == SkillState.Using)
            ChangeState(SkillState.Cooldown);
        else if (State == SkillState.Cooldown)
            SetStoreState(0, 0);
    }
}

public class SkillOocBuffMeta
{
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public OocBuffFlag Flag = OocBuffFlag.BreakOnSuffer;
}

[Flags]
public enum OocBuffFlag
{
    None = 0,
    BreakOnDamage = 1,
    BreakOnSuffer = 2,
    BreakOnSufferFromPlayer = 4,
    DontRemoveBuffOnBreak = 8,
}
