namespace Skirmish.Battle;

/// <summary>Does something to the owner each time his health comes into a relation to a value.</summary>
[ResMeta(typeof(SkillHpFunctionMeta))]
public sealed class SkillHpFunction : PassiveSkill, ITriggerableSkill
{
    private SkillHpFunctionMeta Meta => (SkillHpFunctionMeta)Res.Meta!;

    public void Trigger(int cnt) => FunctionManager.ExecFunction(Meta.Fns, Entity.GameContext, Entity, Entity);

    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        Warmupper.WarmupFunction(((SkillHpFunctionMeta)res.Meta!).Fns, skinId);
    }

    protected override void UpdateReady()
    {
        if (GameCommon.Check(Meta.Operator, Entity.Attr.GetAttrRatio(AttrType.Hp), Meta.Val))
            ChangeState(SkillState.Using);
    }

    protected override void EnterUsing()
    {
        Trigger(1);
        ChangeState(SkillState.Cooldown);
    }
}

public class SkillHpFunctionMeta
{
    public ComparisonOperator Operator = ComparisonOperator.GreaterEqual;
    public long Val;
    public FunctionRes[] Fns = [];
}
