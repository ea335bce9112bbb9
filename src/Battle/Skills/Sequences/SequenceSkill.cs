namespace Skirmish.Battle;

/// <summary>A skill whose cast is a sequence. While a step of that waits for the button, the step says how to aim.</summary>
public abstract class SequenceSkill : FunctionSeqSkillBase, ITriggerableSkill
{
    public override CastType CastType => Cast.CastType;
    public override CampTypeMask CampType => Cast.CampFilter;
    public override UnitTypeFlag TargetType => Cast.TargetFilter;
    public override CtrlFlag CtrlFlag => Receiver?.Meta.CtrlFlag ?? Cast.CtrlFlag;
    public override CastType CurrentInputType =>
        State == SkillState.Using && Receiver != null ? Receiver.Meta.InputType : base.CurrentInputType;

    public override string CurrentName => Receiver is { Name.Length: > 0 } ? Receiver.Name : base.CurrentName;
    public override string CurrentDesc => Receiver is { Desc.Length: > 0 } ? Receiver.Desc : base.CurrentDesc;
    public override uint CurrentIconId => Receiver is { Meta.SkillIconId: > 0 } ? Receiver.Meta.SkillIconId : base.CurrentIconId;

    public override long CastDistance => Modified(SkillAttrType.CastDistance, Modifier?.Distance ?? Cast.Distance);
    public override long CastAngle => Modified(SkillAttrType.CastAngle, Modifier?.Angle ?? Cast.Angle);
    public override int CastCount => AttrModifies[(int)SkillAttrType.CastCount].GetValue(Modifier?.CastCnt ?? Cast.CastCnt);
    public override long CastHeight => Modifier?.Height ?? Cast.Height;

    /// <summary>Without a radius of its own the skill is as wide as its caster.</summary>
    public override long CastRadius => Modifier is { } receiver ? Modified(SkillAttrType.CastRadius, receiver.Radius)
        : Cast.Radius > 0 ? OwnRadius
        : Entity.Physics2D is { } body ? Modified(SkillAttrType.CastRadius, body.Radius)
        : 0;

    /// <summary>What a cast runs now.</summary>
    protected abstract SequenceCast Cast { get; }
    protected virtual long OwnRadius => Modified(SkillAttrType.CastRadius, Cast.Radius);
    protected virtual bool StopOnDeath => false;

    private ISkillInputReceiver? Modifier => Receiver is { Meta.ModifySkillParam: true } ? Receiver : null;

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        if (Refusal is { } refusal)
            return refusal;

        if (State == SkillState.Ready)
        {
            PrepareCast();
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

    /// <summary>The last moment to choose what the cast will be.</summary>
    protected virtual void PrepareCast()
    {
    }

    protected override void EnterUsing() => AttachSeq(ExecFuncSeq());

    protected override void UpdateUsing()
    {
        if (RunningSeq == null || StopOnDeath && Entity.Unit is { IsAlive: false })
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing() => StopSeq();

    private long Modified(SkillAttrType type, long value) => AttrModifies[(int)type].GetValue(value);

    private FunctionSeq? ExecFuncSeq()
    {
        var param = CreateSeqParam(Cast.Height);
        SetAim(param);
        return ExecSequence(Cast.FcId, param);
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
                param.SetVector(1, TargetDir.FixMul(Cast.Distance));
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
