/*
 * Fires one bullet at each target found at the moment of input. ProcessInput searches before it
 * enters Using, and the inherited Act later shoots at the stored list and clears it. A press that
 * finds nobody therefore leaves the state unchanged. The caster cannot attack while the skill is
 * in Using.
 */
namespace Skirmish.Battle;

/// <summary>Fires bullets at targets that it finds itself when the button is pressed. Without a target, it is not cast.</summary>
[ResMeta(typeof(SkillAutoBulletMeta))]
public sealed class SkillAutoBullet : AutoBulletSkill
{
    public override CastType CastType => CastType.Self;

    protected override int TimeMs => Meta.EmitDelayMs;
    protected override int DelayMs => Meta.EmitDelayMs;
    protected override long PredictRatio => Meta.PredictRatio;
    protected override long MaxLeadDistance => CastDistance;
    protected override uint BulletSkin => Bullet.BulletType == BulletType.Direction ? SkinId : Entity.SkinId;

    private SkillAutoBulletMeta Meta => (SkillAutoBulletMeta)Res.Meta!;

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        if (Refusal is { } refusal)
            return refusal;

        if (State != SkillState.Ready)
            return SkillInputResult.Invalid;

        if (!FindTargets())
            return SkillInputResult.NoTarget;

        ConvertSkillInput(input);
        ChangeState(SkillState.Using);
        return SkillInputResult.Success;
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupEntity(Meta.BulletResId, skinId);
    }

    /// <summary>
    /// Distance 0 makes SetBullet fall back to Bullet.ActiveDist as the base cast distance.
    /// </summary>
    protected override void OnInitialize() => SetBullet(Meta.BulletResId, 0, Meta.BulletCount);

    protected override void EnterUsing()
    {
        base.EnterUsing();
        // Balanced by the Remove in ExitUsing; without that, the caster would stay unable to
        // attack after the cast.
        Entity.Abnormity.Add(EntityAbnormityType.ForbidAttack);
    }

    protected override void ExitUsing()
    {
        Entity.Abnormity.Remove(EntityAbnormityType.ForbidAttack);
        base.ExitUsing();
    }
}

public class SkillAutoBulletMeta
{
    [ResId(typeof(EntityRes))] public uint BulletResId;
    public int BulletCount = 1;

    /// <summary>How much the aim leads moving targets, from 0 to 1.</summary>
    public long PredictRatio;
    public int EmitDelayMs;
}
