namespace Skirmish.Battle;

/// <summary>Acts when its owner's health comes into a relation to a value.</summary>
[ResMeta(typeof(SkillHpFunctionMeta))]
public sealed class SkillHpFunction : MomentSkill
{
    private SkillHpFunctionMeta Meta => (SkillHpFunctionMeta)Res.Meta!;

    protected override void UpdateReady()
    {
        if (GameCommon.Check(Meta.Operator, Entity.Attr.GetAttrRatio(AttrType.Hp), Meta.Val))
            ChangeState(SkillState.Using);
    }
}

public class SkillHpFunctionMeta : MomentSkillMeta
{
    public ComparisonOperator Operator = ComparisonOperator.GreaterEqual;
    public long Val;
}
