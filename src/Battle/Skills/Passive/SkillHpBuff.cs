namespace Skirmish.Battle;

/// <summary>Gives its owner a buff depending on the owner's remaining hit points.</summary>
[ResMeta(typeof(SkillHpBuffMeta))]
public sealed class SkillHpBuff : ConditionBuffSkill
{
    protected override uint BuffResId => Meta.BuffResId;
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

    /// <summary>Compared with the remaining fraction of the hit points, from 0 to 1.</summary>
    public long Val;
    [ResId(typeof(BuffRes))] public uint BuffResId;
}
