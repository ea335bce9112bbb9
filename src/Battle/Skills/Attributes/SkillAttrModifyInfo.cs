namespace Skirmish.Battle;

public class SkillAttrModifyInfo
{
    public SkillAttrType Attr = SkillAttrType.CastDistance;
    public SkillAttrModifyType Mt = SkillAttrModifyType.Mul1;
    public long ChgVal;
}
