namespace Skirmish.Battle;

/// <summary>Runs functions depending on the remaining hit points of its owner.</summary>
[ResMeta(typeof(SkillHpFunctionMeta))]
public sealed class SkillHpFunction : ConditionFunctionSkill
{
    private SkillHpFunctionMeta Meta => (SkillHpFunctionMeta)Res.Meta!;

    protected override void UpdateReady()
    {
        if (ReadyForUse && GameCommon.Check(Meta.Operator, Entity.Attr.GetAttrRatio(AttrType.Hp), Meta.Val))
            ChangeState(SkillState.Using);
    }
}

public class SkillHpFunctionMeta : ConditionFunctionSkillMeta
{
    public ComparisonOperator Operator = ComparisonOperator.GreaterEqual;

    /// <summary>Compared with the remaining fraction of the hit points, from 0 to 1.</summary>
    public long Val;
}
