namespace Skirmish.Battle;

/// <summary>Runs functions when its owner takes damage.</summary>
[ResMeta(typeof(SkillHurtFunctionMeta))]
public sealed class SkillHurtFunction : ConditionFunctionSkill
{
    private readonly ComGameUnit.SufferCallbackFunction _onSuffer;
    private readonly Action<long, long, Entity?> _onHpChange;

    public SkillHurtFunction()
    {
        _onSuffer = OnSuffer;
        _onHpChange = OnHPValudUpdate;
    }

    // Entities that are not units can lose hit points too.
    protected override void EnterReady()
    {
        if (Entity.Unit is { } unit)
            unit.SufferCallback += _onSuffer;
        else
            Entity.Attr.GetAttr(AttrType.Hp, true)!.ValueUpdateDelg += _onHpChange;
    }

    protected override void UpdateReady()
    {
    }

    protected override void ExitReady()
    {
        if (Entity.Unit is { } unit)
            unit.SufferCallback -= _onSuffer;
        else
            Entity.Attr.GetAttr(AttrType.Hp, true)!.ValueUpdateDelg -= _onHpChange;
    }

    private void OnSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo atkInfo)
    {
        if (sufferEnt == Entity)
            StartUsing();
    }

    private void OnHPValudUpdate(long oldVal, long newVal, Entity? causer)
    {
        if (newVal < oldVal)
            StartUsing();
    }

    // Another handler of the same event may already have changed the state.
    private void StartUsing()
    {
        if (State == SkillState.Ready)
            ChangeState(SkillState.Using);
    }
}

public class SkillHurtFunctionMeta : ConditionFunctionSkillMeta;
