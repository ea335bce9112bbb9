namespace Skirmish.Battle;

/// <content>Input and casting.</content>
public partial class Skill
{
    // The maximum error of bots: the angle per unit of bias, and the distance as a fraction of the cast distance.
    private const long MaxAngleError = 523_598;
    private const long MaxDistanceError = 250_000;

    /// <summary>How the skill is aimed. <see cref="CastType.None"/> for skills without input.</summary>
    public abstract CastType CastType { get; }
    public virtual CastType CurrentInputType => State == SkillState.Ready ? CastType : CastType.None;

    /// <summary>How the next input is aimed. A running skill can ask for another type of aim than <see cref="CastType"/>.</summary>
    public CastType AimType => CurrentInputType == CastType.None ? CastType : CurrentInputType;

    /// <summary>The input events to which the skill reacts.</summary>
    public virtual CtrlFlag CtrlFlag => CtrlFlag.Release;
    public virtual bool ReadyForUse => Entity.Unit?.IsAlive ?? true;

    public virtual bool CanUse
    {
        get
        {
            var states = Entity.Abnormity;
            if (State != SkillState.Using && states.Check(EntityAbnormityType.PauseSkill) && !HasFlag(SkillFlag.NoPause))
                return false;

            return (states.CheckCanSkill() || HasFlag(SkillFlag.NoForbidden))
                && TargetFilter.Check(Res.CastFilter, Entity.GameContext, Entity, Entity);
        }
    }

    /// <summary>The reason why input is rejected at the moment. Null if it is accepted.</summary>
    protected SkillInputResult? Refusal =>
        !ReadyForUse ? SkillInputResult.Invalid
        : !CanUse ? SkillInputResult.Forbid
        : null;

    /// <summary>Returns the reason why the input is rejected. A rejected release still ends the action that was held.</summary>
    protected SkillInputResult? Refuse(SkillInput input)
    {
        var refusal = Refusal;
        if (refusal != null && !input.Pressing)
            ReleaseInput();

        return refusal;
    }

    /// <summary>Ends what runs while the button is held, without casting the skill.</summary>
    public virtual void ReleaseInput()
    {
    }

    public virtual SkillInputResult ProcessInput(SkillInput input)
    {
        if (CurrentInputType == CastType.None)
            return SkillInputResult.Invalid;

        if (State == SkillState.Using)
        {
            ConvertSkillInput(input);
            return SkillInputResult.Success;
        }

        if (State != SkillState.Ready || !ReadyForUse)
            return SkillInputResult.Invalid;

        if (!CanUse)
            return SkillInputResult.Forbid;

        ConvertSkillInput(input);
        ChangeState(SkillState.Using);
        return SkillInputResult.Success;
    }

    /// <summary>Presses and releases the button, as far as the skill reacts to these events.</summary>
    public virtual void TryCastSkill(Vector2d dirAxis, uint targetId)
    {
        var input = new SkillInput { DirAxis = dirAxis, TargetId = targetId };
        if ((CtrlFlag & (CtrlFlag.Press | CtrlFlag.Drag)) != 0)
            ProcessInput(input);

        input.Type = SkillInputType.Release;
        if ((CtrlFlag & CtrlFlag.Release) != 0)
            ProcessInput(input);
    }

    /// <summary>Casts the skill for a bot. A higher bias makes it less accurate.</summary>
    public virtual void AiCastSkill(Entity? target, long bias)
    {
        if (target == null)
        {
            TryCastSkill(Vector2d.Zero, 0);
            return;
        }

        var offset = target.Transform2D.Pos - Entity.Transform2D.Pos;
        TryCastSkill(AddAimError(offset, FixedMath.FixDiv(offset.Magnitude(), CastDistance), bias), target.ID);
    }

    public virtual void AiCastSkill(Vector2d dirAxis, long bias) => TryCastSkill(AddAimError(dirAxis, dirAxis.Magnitude(), bias), 0);

    /// <summary>Sets the direction, position and target of the cast.</summary>
    protected virtual void ConvertSkillInput(SkillInput input)
    {
        switch (CurrentInputType)
        {
            case CastType.Pos:
                TargetPos = Entity.Transform2D.Pos + input.DirAxis.FixMul(CastDistance);
                TargetDir = input.DirAxis.Normalized;
                break;
            case CastType.Unit:
                AimAt(input.TargetId == 0 ? FindDefaultTarget(Entity.Transform2D.Pos) : GetChosenTarget(input.TargetId));
                break;
            case CastType.Self:
            case CastType.Direction:
                TargetDir = GetCastDirection(input.DirAxis).Normalized;
                break;
        }
    }

    private Entity? GetChosenTarget(uint id)
    {
        var ent = Entity.GameContext.EntityMgr.GetEntity(id);
        return ent.IsActiveEntity() && GameCommon.Check(CampType, Entity, ent) && GameCommon.Check(TargetType, ent) ? ent : null;
    }

    protected void AimAt(Entity? ent)
    {
        TargetEntity = ent;
        TargetDir = ent == null ? Vector2d.Zero : (ent.Transform2D.Pos - Entity.Transform2D.Pos).Normalized;
    }

    private Vector2d GetCastDirection(Vector2d axis)
    {
        if (axis.IsZero())
            axis = GetDefaultDirection();

        if (axis.IsZero())
            axis = Entity.Movable?.MovingDir ?? Vector2d.Zero;

        return axis.IsZero() ? Entity.Transform2D.Direction : axis;
    }

    // All clients must draw the random numbers in the same order: first the angle, and then the distance if the skill has one.
    private Vector2d AddAimError(Vector2d aim, long distance, long bias)
    {
        var random = Entity.GameContext.Random;
        var spread = FixedMath.FixMul(bias, MaxAngleError);
        var dir = Vector2d.CreateRotation(aim.ToAngle() + random.NextLong(-spread, spread));
        return CastDistance <= 0
            ? dir
            : dir.FixMul(Math.Min(FixedMath.One, distance + random.NextLong(-MaxDistanceError, MaxDistanceError)));
    }
}
