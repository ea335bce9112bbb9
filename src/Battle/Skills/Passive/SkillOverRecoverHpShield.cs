/*
 * Feeds one reusable shield from the unit's recover callback. OnUnitRecover adds the converted
 * excess to the shield's value and requests Using, and EnterUsing attaches the shield to the unit.
 * UpdateUsing lowers the value over time, and at zero the skill goes to Cooldown. ExitUsing
 * detaches the shield and clears its value, so the next one starts from nothing.
 */
namespace Skirmish.Battle;

/// <summary>Converts excess healing into a shield that decays.</summary>
[ResMeta(typeof(SkillOverRecoverHpShieldMeta))]
public sealed class SkillOverRecoverHpShield : PassiveSkill
{
    private readonly HpShield _shield = new();
    private readonly ComGameUnit.RecoverCallbackFunction _onRecover;

    public SkillOverRecoverHpShield() => _onRecover = OnUnitRecover;

    private SkillOverRecoverHpShieldMeta Meta => (SkillOverRecoverHpShieldMeta)Res.Meta!;

    protected override void OnInitialize()
    {
        _shield.Val = 0;
        _shield.Active = false;
        _shield.UseOutCallback = OnShieldRemove;
        Entity.Unit!.RecoverCallback += _onRecover;
    }

    protected override void OnUninitialize()
    {
        Entity.Unit!.RecoverCallback -= _onRecover;
        RemoveShield();
        _shield.UseOutCallback = null;
    }

    /// <summary>
    /// Does nothing, so updates in Ready do not start the skill; excess healing does.
    /// </summary>
    protected override void UpdateReady()
    {
    }

    protected override void EnterUsing()
    {
        if (!_shield.Active)
            Entity.Unit!.AddHpShield(_shield);
    }

    protected override void UpdateUsing()
    {
        // Scales the loss per second to one frame: 3000 per second at 50 ms per frame takes 150.
        // The value stops at 0, and a DecPerSec of 0 means no decay.
        if (Meta.DecPerSec > 0)
            _shield.Val = Math.Max(0, _shield.Val - Meta.DecPerSec * FrameSynchr.MsPerFrame / 1000);

        if (_shield.Val <= 0)
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing()
    {
        RemoveShield();
        _shield.Val = 0;
    }

    private void OnUnitRecover(ComGameUnit unit, Entity? source, uint groupId, long deltaVal, long overVal)
    {
        // A GroupId of 0 accepts healing from any group; otherwise the group must be the same.
        if (overVal <= 0 || Meta.GroupId != 0 && Meta.GroupId != groupId)
            return;

        _shield.Val += FixedMath.FixMul(overVal, Meta.ConvertRatio);
        // Caps the sum, not the single heal: with a maximum of 500, 450 plus 100 gives 500. A
        // maximum of 0 means no cap.
        if (Meta.MaxShieldVal > 0)
            _shield.Val = Math.Min(_shield.Val, Meta.MaxShieldVal);

        ChangeState(SkillState.Using);
    }

    private void OnShieldRemove()
    {
        // Ends Using from the shield's own callback, without waiting for the next update to see an
        // empty value.
        if (State == SkillState.Using)
            ChangeState(SkillState.Cooldown);
    }

    private void RemoveShield()
    {
        if (_shield.Active)
            Entity.Unit!.RemoveSheld(_shield);
    }
}

public class SkillOverRecoverHpShieldMeta
{
    public uint GroupId;
    public long ConvertRatio = 1_000_000;
    public long MaxShieldVal;
    public long DecPerSec;
}
