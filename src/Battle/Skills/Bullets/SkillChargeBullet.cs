/*
 * Takes a cast through Ready, Charge, Using and Cooldown. ProcessInput starts the charge on a
 * press and fires on a release, while UpdateCharge counts the time. InterpolateRatio turns that
 * time into the factor for the cast distance and for the range and attack of the bullets, so the
 * time must last until Act has created them. What EnterCharge applies to the caster is taken back
 * in ExitCharge. The visual is notified whenever IsCharging or IsShooting changes.
 */
namespace Skirmish.Battle;

/// <summary>Charges while the button is held, and fires when it is released. A longer charge increases the range and the damage.</summary>
[ResMeta(typeof(SkillChargeBulletMeta))]
public sealed class SkillChargeBullet : AimedBulletSkill
{
    private readonly AnimPlayInfo _emitAnim = new() { Mask = ~AnimLayerMask.Foot };

    /// <summary>
    /// ExitCharge must not clear this, because the bullets created in EnterUsing are scaled by it.
    /// </summary>
    private int _chargeTimeMs;
    /// <summary>
    /// 0 when there is no sound to stop.
    /// </summary>
    private uint _chargeSound;
    private IVisual? _visual;

    /// <summary>The last bullet of the shot.</summary>
    private PoolObjectHandle<Entity> _bulletEnt;

    public override CtrlFlag CtrlFlag => CtrlFlag.All;
    public override CastType CurrentInputType => State is SkillState.Ready or SkillState.Charge ? CastType : CastType.None;
    /// <summary>
    /// The reach at the current charge. With a maximum of 10, an initial ratio of 0.4 and a charge
    /// ratio of 0.5, it is 10 * 0.7 = 7.
    /// </summary>
    public override long CastDistance => FixedMath.FixMul(MaxCastDistance, InterpolateRatio(Meta.InitDistRatio));
    public override long MaxCastDistance => base.CastDistance;

    public SkillChargeBulletMeta Meta => (SkillChargeBulletMeta)Res.Meta!;
    public bool IsCharging { get; private set; }
    public bool IsShooting { get; private set; }

    protected override uint BulletSkin => Entity.SkinId;

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        if (Refuse(input) is { } refusal)
            return refusal;

        // Comes before the state changes, because EnterUsing shoots immediately and reads the aim.
        ConvertSkillInput(input);
        // With the default cancel time, a release at 400 ms does not fire but falls through to
        // ReleaseInput, which returns to Ready without a cooldown.
        if (State == SkillState.Ready && input.Pressing)
            ChangeState(SkillState.Charge);
        else if (State == SkillState.Charge && input.Type == SkillInputType.Release && _chargeTimeMs >= Meta.ChargeCancelTimeMs)
            ChangeState(SkillState.Using);
        else if (!input.Pressing)
            ReleaseInput();

        return SkillInputResult.Success;
    }

    public override void ReleaseInput()
    {
        // Does nothing outside Charge, so a call after the shot cannot send the skill back to
        // Ready.
        if (State == SkillState.Charge)
            ChangeState(SkillState.Ready);
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupAudio(Meta.ChargeAudio, skinId);
        Warmupper.WarmupAudio(Meta.EmitAudio, skinId);
    }

    protected override void OnInitialize()
    {
        SetBullet(0);
        _chargeTimeMs = 0;
        _bulletEnt = default;
    }

    protected override void OnUninitialize()
    {
        _visual?.Release();
        _visual = null;
    }

    protected override void EnterCharge()
    {
        _chargeTimeMs = 0;
        _bulletEnt = default;
        if (Meta.ChargeAudio.Length > 0)
            _chargeSound = BattleHost.View.Sound(new SoundCall(Meta.ChargeAudio, SkinId) { On = Entity, By = Entity });

        ChangeSpeed(inv: false);
        Entity.Abnormity.Add(EntityAbnormityType.PauseAttack);
        IsCharging = true;
        // Kept across charges until OnUninitialize releases it. It can remain null, hence the null
        // checks.
        _visual ??= BattleHost.View.Attach(this);
        _visual?.Changed();
    }

    protected override void UpdateCharge()
    {
        _chargeTimeMs += FrameSynchr.MsPerFrame;
        // Cancels the charge without firing.
        if (!ReadyForUse || Entity.Abnormity.Check(EntityAbnormityType.ForbidSkill))
            ReleaseInput();
    }

    protected override void ExitCharge()
    {
        IsCharging = false;
        _visual?.Changed();
        StopChargeSound();
        Entity.Abnormity.Remove(EntityAbnormityType.PauseAttack);
        ChangeSpeed(inv: true);
    }

    /// <summary>
    /// Does not call the base method: the shot happens at once, without a delay.
    /// </summary>
    protected override void EnterUsing()
    {
        IsShooting = true;
        _visual?.Changed();
        BattleHost.View.Sound(new SoundCall(Meta.EmitAudio, Entity.SkinId) { On = Entity, By = Entity });
        // Must run before the change to Cooldown, because ExitUsing clears the charge time.
        Act();
        _emitAnim.Name = Meta.EmitAnim;
        if (Meta.EmitAnim.Length > 0)
            Entity.View.PlayAnim(_emitAnim);

        if (!Meta.CdOnBulletDestroy)
            ChangeState(SkillState.Cooldown);
    }

    protected override void Act() => Shoot(0);

    protected override void UpdateUsing()
    {
        // If no bullet was created, the handle is already empty and the cooldown starts on the
        // first update, so the skill does not get stuck in Using.
        if (!_bulletEnt.HasValue)
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing()
    {
        _chargeTimeMs = 0;
        _bulletEnt = default;
        IsShooting = false;
        _visual?.Changed();
    }

    protected override Entity? CreateBullet(Vector2d pos, long height, long angle)
    {
        var bullet = base.CreateBullet(pos, height, angle);
        if (bullet == null)
            return null;

        // Each bullet of a fan overwrites the handle, so the last one created decides when
        // UpdateUsing ends the cast.
        _bulletEnt = bullet;
        ScaleAttr(bullet, AttrType.AttackDistanceRatio, Meta.InitDistRatio);
        ScaleAttr(bullet, AttrType.AttackPointRatio, Meta.InitAtkRatio);
        return bullet;
    }

    private void ScaleAttr(Entity bullet, AttrType attr, long initRatio)
    {
        var ratio = InterpolateRatio(initRatio);
        if (ratio != FixedMath.One)
            bullet.Attr.ChangeAttr(attr, AttrParam.Mul1, ratio, Entity, false);
    }

    /// <summary>Interpolates from the initial ratio to 1.0, by the current charge.</summary>
    private long InterpolateRatio(long initRatio) =>
        FixedMath.FixLerp(initRatio, FixedMath.One, GetChargeRatio(_chargeTimeMs, Meta.MaxChargeTimeMs));

    private void ChangeSpeed(bool inv) => SlowDown(Meta.MoveSpeedRatio, inv);

    private void StopChargeSound()
    {
        if (_chargeSound != 0)
            BattleHost.View.StopSound(_chargeSound);

        // Cleared so that a second call does not stop the same sound again.
        _chargeSound = 0;
    }
}

public class SkillChargeBulletMeta : AimedBulletMeta
{
    /// <summary>The cooldown only starts when the last bullet was destroyed.</summary>
    public bool CdOnBulletDestroy;

    /// <summary>If the button is released before this time, the skill does not fire.</summary>
    public int ChargeCancelTimeMs = 500;
    public int MaxChargeTimeMs = 1000;
    public long InitAtkRatio = 1_000_000;
    /// <summary>
    /// The factor for the range at zero charge, which InterpolateRatio moves towards 1.0.
    /// </summary>
    public long InitDistRatio = 1_000_000;
    public long MoveSpeedRatio = 1_000_000;
    public string ChargeAudio = "";

    /// <summary>Replaces the normal running animation.</summary>
    [AnimationName] public string RunAnim = "";
    [AnimationName] public string ChargeAnim = "";

    /// <summary>Played after <see cref="ChargeAnim"/>.</summary>
    [AnimationName] public string KeepAnim = "";
    [AnimationName] public string EmitAnim = "";
    public string EmitAudio = "";
}
