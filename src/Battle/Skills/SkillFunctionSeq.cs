namespace Skirmish.Battle;

/// <summary>One sequence a cast. While it runs, it may wait for the button again.</summary>
[ResMeta(typeof(SkillFunctionSeqMeta))]
public sealed class SkillFunctionSeq : FunctionSeqSkillBase, ITriggerableSkill
{
    private PoolObjectHandle<FunctionSeq> _seq;

    public override CastType CastType => Meta.CastType;
    public override CampTypeMask CampType => Meta.CampFilter;
    public override UnitTypeFlag TargetType => Meta.TargetFilter;
    public override CtrlFlag CtrlFlag => Receiver?.Meta.CtrlFlag ?? Meta.CtrlFlag;
    public override CastType CurrentInputType =>
        State == SkillState.Using && Receiver != null ? Receiver.Meta.InputType : base.CurrentInputType;

    public override string CurrentName => Receiver is { Name.Length: > 0 } ? Receiver.Name : base.CurrentName;
    public override string CurrentDesc => Receiver is { Desc.Length: > 0 } ? Receiver.Desc : base.CurrentDesc;
    public override uint CurrentIconId => Receiver is { Meta.SkillIconId: > 0 } ? Receiver.Meta.SkillIconId : base.CurrentIconId;
    public override bool ShowCancelIcon => Receiver?.Meta.ShowCancelIcon ?? false;

    public override Vector2d CurrentDir => _seq.Value is { Running: true } seq ? seq.Param.GetVector(0) : TargetDir;
    public override long CastDistance => Modifier is { } receiver
        ? AttrModifies[(int)SkillAttrType.CastDistance].GetValue(receiver.Distance)
        : base.CastDistance;
    public override long CastAngle => Modifier is { } receiver
        ? AttrModifies[(int)SkillAttrType.CastAngle].GetValue(receiver.Angle)
        : base.CastAngle;
    public override int CastCount => Modifier is { } receiver
        ? AttrModifies[(int)SkillAttrType.CastCount].GetValue(receiver.CastCnt)
        : base.CastCount;
    public override long CastHeight => Modifier?.Height ?? Meta.Height;

    /// <summary>Without a radius of its own the skill is as wide as its caster.</summary>
    public override long CastRadius
    {
        get
        {
            var radius = AttrModifies[(int)SkillAttrType.CastRadius];
            if (Modifier is { } receiver)
                return radius.GetValue(receiver.Radius);

            if (Meta.Radius > 0)
                return radius.Value;

            return Entity.Physics2D == null ? 0 : radius.GetValue(Entity.Physics2D.Radius);
        }
    }

    private SkillFunctionSeqMeta Meta => (SkillFunctionSeqMeta)Res.Meta!;
    private ISkillInputReceiver? Modifier => Receiver is { Meta.ModifySkillParam: true } ? Receiver : null;

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        if (!ReadyForUse)
            return SkillInputResult.Invalid;

        if (!CanUse)
            return SkillInputResult.Forbid;

        if (State == SkillState.Ready)
        {
            ConvertSkillInput(input);
            ChangeState(SkillState.Using);
            return SkillInputResult.Success;
        }

        if (State != SkillState.Using || Receiver == null)
            return SkillInputResult.Invalid;

        Receiver.OnInput(input);
        return SkillInputResult.Success;
    }

    public override Vector2d GetDefaultDirection() => GetMoveDirection();

    /// <summary>One more sequence, which nothing ties to the skill.</summary>
    public void Trigger(int cnt) => ExecFuncSeq();

    public override void DetachFuncionSeq() => _seq = default;

    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        Warmupper.WarmupFunctionSeq(((SkillFunctionSeqMeta)res.Meta!).FcId, skinId);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _seq = default;
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Distance);
        AttrModifies[(int)SkillAttrType.CastRadius].SetBaseVal(Meta.Radius);
        AttrModifies[(int)SkillAttrType.CastCount].SetBaseVal(Meta.CastCnt);
        AttrModifies[(int)SkillAttrType.CastAngle].SetBaseVal(Meta.Angle);
    }

    protected override void OnUninitialize()
    {
        base.OnUninitialize();
        _seq = default;
    }

    protected override void EnterUsing() => _seq = ExecFuncSeq();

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

    private FunctionSeq? ExecFuncSeq()
    {
        var param = CreateSeqParam(Meta.Height);
        SetAim(param);
        return Entity.GameContext.FuncSeqMgr.ExecFunctionSeq(Meta.FcId, param, SkinId);
    }

    private void SetAim(FsParam param)
    {
        var pos = Entity.Transform2D.Pos;
        switch (CastType)
        {
            case CastType.Self:
                param.SetEntity(1, Entity);
                param.SetVector(0, pos);
                break;
            case CastType.Direction:
                param.SetVector(0, TargetDir);
                param.SetVector(1, TargetDir.FixMul(Meta.Distance));
                break;
            case CastType.Unit:
                param.SetEntity(1, TargetEntity);
                break;
            case CastType.Pos:
                param.SetVector(0, TargetPos);
                param.SetVector(1, TargetPos - pos);
                param.SetVector(2, (TargetPos - pos).Normalized);
                break;
        }
    }
}
