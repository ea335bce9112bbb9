namespace Skirmish.Battle;

/// <content>Running sequences.</content>
public partial class Skill
{
    protected void SetMeasures(SkillMeasures measures)
    {
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(measures.Distance);
        AttrModifies[(int)SkillAttrType.CastRadius].SetBaseVal(measures.Radius);
        AttrModifies[(int)SkillAttrType.CastAngle].SetBaseVal(measures.Angle);
        AttrModifies[(int)SkillAttrType.CastCount].SetBaseVal(measures.CastCnt);
    }

    /// <summary>Creates a blackboard with the caster, the skill and its measures.</summary>
    protected FsParam CreateSeqParam(long height)
    {
        var param = FsParam.Alloc();
        param.SetEntity(0, Entity);
        param.SetObject(0, this);
        param.SetLong(0, CastDistance);
        param.SetLong(1, CastRadius);
        param.SetLong(2, CastAngle);
        param.SetLong(3, FixedMath.FixMul(height, Entity.Transform2D.Scale));
        param.SetLong(4, CastCount);
        return param;
    }

    protected FunctionSeq? ExecSequence(uint resId, FsParam param) =>
        Entity.GameContext.FuncSeqMgr.ExecFunctionSeq(resId, param, SkinId);
}
