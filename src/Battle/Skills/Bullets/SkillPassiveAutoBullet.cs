namespace Skirmish.Battle;

/// <summary>Fires automatically whenever it is ready and a target is near.</summary>
[ResMeta(typeof(SkillPassiveAutoBulletMeta))]
public sealed class SkillPassiveAutoBullet : AutoBulletSkill
{
    public override CastType CastType => CastType.None;

    /// <summary>The search radius. It is 0 unless buffs or talents increase it.</summary>
    public override long CastRadius => AttrModifies[(int)SkillAttrType.CastRadius].Value;

    protected override long PredictRatio => Meta.PredictRatio;
    protected override long MaxLeadDistance => Bullet.ActiveDist;
    protected override long EmitHeight => FixedMath.FixMul(Entity.Transform2D.Scale, Meta.EmitHeight);
    protected override uint BulletSkin => Bullet.BulletType == BulletType.Direction ? Entity.SkinId : SkinId;
    protected override long BulletScale => FixedMath.One;

    private SkillPassiveAutoBulletMeta Meta => (SkillPassiveAutoBulletMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupEntity(Meta.BulletResId, skinId);
    }

    protected override void OnInitialize() => SetBullet(Meta.BulletResId, 0, Meta.BulletCount);

    protected override void UpdateReady()
    {
        if (Entity.Abnormity.CheckSelfCanSkill() && FindTargets())
            ChangeState(SkillState.Using);
    }

    protected override void EnterUsing()
    {
        Act();
        ChangeState(SkillState.Cooldown);
    }
}

public class SkillPassiveAutoBulletMeta
{
    [ResId(typeof(EntityRes))] public uint BulletResId;
    public int BulletCount = 1;
    public long EmitHeight;

    /// <summary>How much the aim leads moving targets, from 0 to 1.</summary>
    public long PredictRatio;
}
