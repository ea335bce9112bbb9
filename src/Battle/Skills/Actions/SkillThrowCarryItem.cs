namespace Skirmish.Battle;

/// <summary>Throws the item that the caster carries. The distance depends on how long the button was held.</summary>
[ResMeta(typeof(SkillThrowCarryItemMeta))]
public sealed class SkillThrowCarryItem : Skill
{
    private int _chargeTimeMs;

    public override CastType CastType => CastType.Direction;
    public override CastType CurrentInputType => State is SkillState.Ready or SkillState.Using ? CastType : CastType.None;
    public override CtrlFlag CtrlFlag => CtrlFlag.All;
    public override long CastDistance =>
        FixedMath.FixMul(base.CastDistance, GetChargeRatio(_chargeTimeMs, Meta.MaxChargeTimeMs));
    public override long CastRadius => Entity.Physics2D?.Radius ?? 0;

    private SkillThrowCarryItemMeta Meta => (SkillThrowCarryItemMeta)Res.Meta!;

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        if (Refuse(input) is { } refusal)
            return refusal;

        ConvertSkillInput(input);
        if (State == SkillState.Ready && input.Pressing)
            ChangeState(SkillState.Using);
        else if (State == SkillState.Using && input.Type == SkillInputType.Release)
            Throw();
        else if (!input.Pressing)
            ReleaseInput();

        return SkillInputResult.Success;
    }

    public override void ReleaseInput()
    {
        if (State == SkillState.Using)
            ChangeState(SkillState.Ready);
    }

    // The skill only needs the item, which is already loaded.
    protected override void Warmup(uint skinId)
    {
    }

    protected override void OnInitialize() => AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Dist);

    protected override void EnterUsing()
    {
        _chargeTimeMs = 0;
        SlowDown(Meta.MoveSpeedRatio, false);
    }

    protected override void UpdateUsing() => _chargeTimeMs += FrameSynchr.MsPerFrame;
    protected override void ExitUsing() => SlowDown(Meta.MoveSpeedRatio, true);

    private void Throw()
    {
        ThrowItem();
        ChangeState(SkillState.Cooldown);
    }

    /// <summary>Calculates the speed at which the item lands at the charged distance, when it falls from its carrying height.</summary>
    private void ThrowItem()
    {
        if (Entity.GetComponent<ComCarryPackage>() is not { CurItem: { } item } package)
            return;

        var gravity = FixedMath.FixMul(GameConfig.Instance.Gravity, item.Meta.GravityRatio);
        var fallTime = FixedMath.FixSqrt(FixedMath.FixDiv(2 * item.GetCarryHeight(Entity), gravity));
        package.Drop(TargetDir.Normalized.FixMul(FixedMath.FixDiv(CastDistance, fallTime)));
    }
}

public class SkillThrowCarryItemMeta
{
    public long Dist = 5_000_000;
    public long MoveSpeedRatio = 1_000_000;
    public int MaxChargeTimeMs = 1000;
}
