/*
 * Supplies ConditionBuffSkill with a buff id and a health test, both read from the skill's record,
 * and warms that buff up beforehand.
 */
namespace Skirmish.Battle;

/// <summary>Holds a buff while the owner's health stands in a relation to a value.</summary>
[ResMeta(typeof(SkillHpBuffMeta))]
public sealed class SkillHpBuff : ConditionBuffSkill
{
    protected override uint BuffResId => Meta.BuffResId;
    /// <summary>
    /// Val is on the scale of GetAttrRatio, so it is a share of health and not an absolute amount.
    /// </summary>
    protected override bool IsMet => GameCommon.Check(Meta.Operator, Entity.Attr.GetAttrRatio(AttrType.Hp), Meta.Val);
    private SkillHpBuffMeta Meta => (SkillHpBuffMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupBuff(Meta.BuffResId, skinId);
    }
}

public class SkillHpBuffMeta
{
    public ComparisonOperator Operator = ComparisonOperator.GreaterEqual;
    public long Val;
    [ResId(typeof(BuffRes))] public uint BuffResId;
}
