namespace Skirmish.Battle;

/// <summary>Waits to be triggered and then runs a sequence, once for each trigger.</summary>
[ResMeta(typeof(SkillTriggerPassiveSkillMeta))]
public sealed class SkillTriggerPassiveSkill : PassiveSkill, ITriggerableSkill
{
    private PoolObjectHandle<FunctionSeq> _seq;
    private int _triggerCnt;

    public override long CastHeight => Meta.Height;
    public override long CastRadius => base.CastRadius > 0 ? base.CastRadius : Entity.Physics2D?.Radius ?? 0;

    private SkillTriggerPassiveSkillMeta Meta => (SkillTriggerPassiveSkillMeta)Res.Meta!;

    public void Trigger(int cnt)
    {
        if (Meta.MaxTriggerCnt == 0)
            _triggerCnt += cnt;
        else if (_triggerCnt < Meta.MaxTriggerCnt)
            _triggerCnt = Math.Clamp(_triggerCnt + cnt, 0, Math.Max(0, Meta.MaxTriggerCnt));
    }

    public override Vector2d GetDefaultDirection() => GetMoveDirection();

    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        Warmupper.WarmupFunctionSeq(((SkillTriggerPassiveSkillMeta)res.Meta!).FcId, skinId);
    }

    protected override void OnInitialize()
    {
        _seq = default;
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Distance);
        AttrModifies[(int)SkillAttrType.CastRadius].SetBaseVal(Meta.Radius);
        AttrModifies[(int)SkillAttrType.CastAngle].SetBaseVal(Meta.Angle);
        AttrModifies[(int)SkillAttrType.CastCount].SetBaseVal(Meta.CastCnt);
    }

    protected override void UpdateReady()
    {
        if (_triggerCnt < 1 || !TargetFilter.Check(Res.CastFilter, Entity.GameContext, Entity, Entity))
            return;

        _triggerCnt--;
        ChangeState(SkillState.Using);
    }

    protected override void EnterUsing() =>
        _seq = Entity.GameContext.FuncSeqMgr.ExecFunctionSeq(Meta.FcId, CreateSeqParam(Meta.Height), SkinId);

    protected override void UpdateUsing()
    {
        if (_seq.Value is not { Running: true } || Meta.StopOnDeath && Entity.Unit is { IsAlive: false })
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing()
    {
        _seq.Value?.Stop();
        _seq = default;
    }
}
