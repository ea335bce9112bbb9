namespace Skirmish.Battle;

/// <summary>A beam that lasts while the button is held and energy is left. It follows the aim.</summary>
[ResMeta(typeof(SkillEmitMeta))]
public sealed class SkillEmit : Skill
{
    // The part of the angle to its target by which the beam of a bot turns in each frame.
    private const long TurnRatio = FixedMath.One / 10;

    private readonly RayFan _rays = new();
    private long _energyRatio;
    private int _emitTimeMs;
    private uint _sound;
    private IVisual? _beam;

    public override CastType CastType => CastType.Direction;
    public override CtrlFlag CtrlFlag => CtrlFlag.All;
    public override CastType CurrentInputType => State is SkillState.Ready or SkillState.Using ? CastType : CastType.None;
    public override CampTypeMask CampType => Meta.CampFilter;
    public override UnitTypeFlag TargetType => Meta.TargetFilter;
    public override long CastDistance => base.CastDistance + Meta.EmitOffset;
    public override long CastHeight => FixedMath.FixMul(Entity.Transform2D.Scale, Meta.EmitHeight);
    public override bool NeedEnergy => Meta.EnergyConsumeSpeed > 0;
    public override long EnergyRatio => _energyRatio;

    public SkillEmitMeta Meta => (SkillEmitMeta)Res.Meta!;
    public bool IsEmitting { get; private set; }

    /// <summary>The current length of the beam.</summary>
    public long BeamLength => _rays.GetFreeDistance(Start, TargetDir, base.CastDistance);

    private Vector2d Start => Entity.Transform2D.Pos + TargetDir.FixMul(Meta.EmitOffset);

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        if (Refuse(input) is { } refusal)
            return refusal;

        ConvertSkillInput(input);
        TargetEntity = default;
        if (State == SkillState.Ready && input.Type == SkillInputType.Press)
            ChangeState(SkillState.Using);
        else if (!input.Pressing)
            ReleaseInput();

        return SkillInputResult.Success;
    }

    /// <summary>Starts the beam, which then follows the target. Further calls change the target.</summary>
    public override void AiCastSkill(Entity? target, long bias)
    {
        if (State == SkillState.Ready)
            ProcessInput(new SkillInput());

        if (target != null)
            AimAt(target);
    }

    public override void ReleaseInput()
    {
        if (State == SkillState.Using)
            ChangeState(SkillState.Cooldown);
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupArtRes(Meta.EmitEffect, skinId, 1);
        Warmupper.WarmupAudio(Meta.EmitAudio, skinId);
    }

    protected override void OnInitialize()
    {
        _energyRatio = FixedMath.One;
        _rays.Init(Entity, CampType, TargetType);
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Dist);
        AttrModifies[(int)SkillAttrType.CastAngle].SetBaseVal(Meta.Angle);
    }

    protected override void OnUninitialize()
    {
        _beam?.Release();
        _beam = null;
    }

    protected override void EnterUsing()
    {
        _emitTimeMs = 0;
        if (Meta.EmitAudio.Length > 0)
            _sound = BattleHost.View.Sound(new SoundCall(Meta.EmitAudio, Entity.SkinId) { On = Entity, By = Entity });

        IsEmitting = true;
        _beam ??= BattleHost.View.Attach(this);
        _beam?.Changed();
    }

    protected override void UpdateUsing()
    {
        if (!ReadyForUse || !TryTakeEnergy())
        {
            ChangeState(SkillState.Cooldown);
            return;
        }

        FollowTarget();
        var interval = Math.Max(1, Meta.EmitItvlMs);
        for (_emitTimeMs += FrameSynchr.MsPerFrame; _emitTimeMs >= interval; _emitTimeMs -= interval)
            Emit();
    }

    protected override void ExitUsing()
    {
        IsEmitting = false;
        _beam?.Changed();
        if (_sound != 0)
            BattleHost.View.StopSound(_sound);

        _sound = 0;
    }

    protected override void OnUpdate()
    {
        if (State != SkillState.Using)
            _energyRatio = Math.Min(FixedMath.One, _energyRatio + PerFrame(Meta.EnergyRecoverSpeed));
    }

    /// <summary>Turns the beam of a bot. It lags behind the target, which can dodge it as it could dodge the beam of a player.</summary>
    private void FollowTarget()
    {
        if (TargetEntity.Value is not { } target || !SkillTargetFilter(target))
            return;

        var angle = TargetDir.ToAngle();
        var difference = FixedMath.Repeat(
            (target.Transform2D.Pos - Entity.Transform2D.Pos).ToAngle() - angle, FixedMath.TwoPi, -FixedMath.Pi);
        TargetDir = Vector2d.CreateRotation(angle + FixedMath.FixMul(difference, TurnRatio));
    }

    /// <summary>Returns false if there is not enough energy for this frame. The rest of it is lost then.</summary>
    private bool TryTakeEnergy()
    {
        if (!NeedEnergy)
            return true;

        var cost = PerFrame(Meta.EnergyConsumeSpeed);
        var isEnough = _energyRatio >= cost;
        _energyRatio = isEnough ? _energyRatio - cost : 0;
        return isEnough;
    }

    private void Emit()
    {
        _rays.Cast(Start, TargetDir, BeamLength, Meta.RayCount, Meta.Angle);
        foreach (var target in _rays.Hits)
        {
            if (target != null)
                FunctionManager.ExecFunction(Meta.Fn, Entity.GameContext, Entity, target);
        }

        _rays.Hits.Clear();
    }

    private long PerFrame(long perSecond) => perSecond * FrameSynchr.MsPerFrame / 1000;
}

public class SkillEmitMeta
{
    [FixedRad] public long Angle;
    public int RayCount = 1;
    public long Dist = 5_000_000;
    public long EmitHeight;
    public long EmitOffset;
    public CampTypeMask CampFilter = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
    public int EmitItvlMs = 100;
    public FunctionRes[] Fn = [];

    /// <summary>Fraction of the total energy per second. If it is 0, the beam needs no energy.</summary>
    public long EnergyConsumeSpeed = 100_000;
    public long EnergyRecoverSpeed = 100_000;
    public string EmitAudio = "";
    public string EmitEffect = "";
}
