namespace Skirmish.Battle;

public class SkillAttrModifyInfo : IAuthoredRecord
{
    public SkillAttrType Attr = SkillAttrType.CastDistance;
    public SkillAttrModifyType Mt = SkillAttrModifyType.Mul1;

    /// <summary>An integer if it is added to a count. Otherwise a fixed-point number.</summary>
    public long ChgVal;

    void IAuthoredRecord.OnAuthored()
    {
        if (Mt == SkillAttrModifyType.Add1 && Attr is SkillAttrType.MaxStoreCount or SkillAttrType.CastCount)
            ChgVal /= FixedMath.One;
    }
}
