/*
 * Registers a trigger with the owner's weapons at the start, and keeps its id to remove it at the
 * stop. Meanwhile it counts finished attacks, whichever weapon made them, and ends the whole buff
 * when the configured number is reached.
 */
namespace Skirmish.Battle;

/// <summary>Adds an attack trigger to the owner's weapons, optionally only for a number of attacks.</summary>
[ResMeta(typeof(BaWeaponAttackTriggerMeta))]
public sealed class BaWeaponAttackTrigger : BuffAction<BaWeaponAttackTriggerMeta>
{
    private readonly Action<Weapon, bool> _onAttackEnd;
    private uint _id;
    private int _triggerCnt;

    public BaWeaponAttackTrigger() => _onAttackEnd = OnAttackEnd;

    /// <summary>
    /// Applying the buff again grants the full number of attacks anew.
    /// </summary>
    public override void OnRefresh() => _triggerCnt = 0;

    protected override void Warmup(BaWeaponAttackTriggerMeta meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.Res.Fns, skinId);
        Warmupper.WarmupFunctionSeq(meta.Res.SeqId, skinId);
    }

    protected override void OnStart()
    {
        _triggerCnt = 0;
        if (Owner.WeaponCtrl is not { } weapons)
            return;

        _id = weapons.AddAttackTrigger(Source, Meta.Res);
        weapons.StopOneAttackCallback += _onAttackEnd;
    }

    protected override void OnStop()
    {
        Owner.WeaponCtrl?.RemoveAttackTrigger(_id);
        Owner.WeaponCtrl?.StopOneAttackCallback -= _onAttackEnd;
    }

    private void OnAttackEnd(Weapon weapon, bool finished)
    {
        // Interrupted attacks do not count. The count rises before the comparison, so the first
        // attack compares 1, and a limit of 0 does not match. With a limit of 3, the third
        // finished attack ends the buff, which runs OnStop within this callback.
        if (IsActive && finished && ++_triggerCnt == Meta.TriggerCnt)
            EndBuff();
    }
}

public class BaWeaponAttackTriggerMeta
{
    /// <summary>The buff ends after this many finished attacks. 0 for no limit.</summary>
    public int TriggerCnt;
    public AttackTriggerRes Res = new();
}
