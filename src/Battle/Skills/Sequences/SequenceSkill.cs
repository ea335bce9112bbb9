/*
 * Turns input into a running sequence and follows it to its end. Input in Ready prepares the cast,
 * stores the aim and enters Using, which starts and attaches the sequence; input in Using goes to
 * the clip that waits for it, if there is one. UpdateUsing polls the sequence and moves to
 * Cooldown when it is over, and ExitUsing stops whatever is still attached. The aiming properties
 * read the current Cast unless a waiting clip overrides them.
 */
namespace Skirmish.Battle;

/// <summary>A skill that runs a sequence. While one of its clips waits for input, that clip determines how to aim.</summary>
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

    /// <summary>
    /// A modifying clip replaces the base value even with 0, because ?? only falls back on null.
    /// The attribute modifiers apply on top in both cases.
    /// </summary>
    public override long CastDistance => ApplyModifiers(SkillAttrType.CastDistance, Modifier?.Distance ?? Cast.Distance);
    public override long CastAngle => ApplyModifiers(SkillAttrType.CastAngle, Modifier?.Angle ?? Cast.Angle);
    public override int CastCount => AttrModifies[(int)SkillAttrType.CastCount].GetValue(Modifier?.CastCnt ?? Cast.CastCnt);
    public override long CastHeight => Modifier?.Height ?? Cast.Height;

    /// <summary>If the skill has no radius, the radius of the caster is used.</summary>
    public override long CastRadius => Modifier is { } receiver ? ApplyModifiers(SkillAttrType.CastRadius, receiver.Radius)
        : Cast.Radius > 0 ? DefaultRadius
        : Entity.Physics2D is { } body ? ApplyModifiers(SkillAttrType.CastRadius, body.Radius)
        : 0;

    /// <summary>The settings of the current cast.</summary>
    protected abstract SequenceCast Cast { get; }
    protected virtual long DefaultRadius => ApplyModifiers(SkillAttrType.CastRadius, Cast.Radius);
    protected virtual bool StopOnDeath => false;

    /// <summary>
    /// A waiting clip changes the measures only if its ModifySkillParam is set; otherwise they stay
    /// those of Cast, even though the clip still receives the input.
    /// </summary>
    private ISkillInputReceiver? Modifier => Receiver is { Meta.ModifySkillParam: true } ? Receiver : null;

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        if (Refusal is { } refusal)
            return refusal;

        if (State == SkillState.Ready)
        {
            // The order matters: PrepareCast may switch Cast, which determines how the input is to
            // be read, and the converted aim must be in place before Using starts the sequence
            // that copies it.
            PrepareCast();
            ConvertSkillInput(input);
            ChangeState(SkillState.Using);
            return SkillInputResult.Success;
        }

        // Reached in Using without a waiting clip, and in states such as Cooldown.
        if (State != SkillState.Using || Receiver == null)
            return SkillInputResult.Invalid;

        Receiver.OnInput(input);
        return SkillInputResult.Success;
    }

    public override Vector2d GetDefaultDirection() => GetMoveDirection();

    /// <summary>Runs another instance of the sequence, which is independent of the skill.</summary>
    public void Trigger(int cnt) => ExecFuncSeq();

    /// <summary>Called directly before a cast. Last chance to change <see cref="Cast"/>.</summary>
    protected virtual void PrepareCast()
    {
    }

    protected override void EnterUsing() => AttachSeq(ExecFuncSeq());

    protected override void UpdateUsing()
    {
        // RunningSeq is also null if no sequence could be started or if it was detached. The skill
        // then cools down, while a detached sequence runs on because StopSeq no longer has a
        // handle to it.
        if (RunningSeq == null || StopOnDeath && Entity.Unit is { IsAlive: false })
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing() => StopSeq();

    private long ApplyModifiers(SkillAttrType type, long value) => AttrModifies[(int)type].GetValue(value);

    private FunctionSeq? ExecFuncSeq()
    {
        var param = CreateSeqParam(Cast.Height);
        SetAim(param);
        return ExecSequence(Cast.FcId, param);
    }

    /// <summary>
    /// Which slots are filled depends on the cast type of the skill, not on the input type of a
    /// waiting clip, so a sequence must read the slots that fit its CastType.
    /// </summary>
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
                // Slot 1 is the full offset: direction (0.6, 0.8) with a distance of 5 gives (3,
                // 4). It uses the plain Cast.Distance, without modifiers.
                param.SetVector(1, TargetDir.FixMul(Cast.Distance));
                break;
            case CastType.Unit:
                param.SetEntity(1, TargetEntity);
                break;
            case CastType.Pos:
                // Point, offset and unit direction. From (2, 1) to (5, 5) these are (5, 5), (3, 4)
                // and (0.6, 0.8).
                param.SetVector(0, TargetPos);
                param.SetVector(1, TargetPos - pos);
                param.SetVector(2, (TargetPos - pos).Normalized);
                break;
        }
    }
}
