namespace Skirmish.Battle;

/// <summary>Loads special bullets, which the caster's weapon fires before its own.</summary>
[ResMeta(typeof(SkillSpecialWeaponBulletMeta))]
public sealed class SkillSpecialWeaponBullet : Skill
{
    public override CastType CastType => CastType.Self;

    private SkillSpecialWeaponBulletMeta Meta => (SkillSpecialWeaponBulletMeta)Res.Meta!;

    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        Warmupper.WarmupEntity(((SkillSpecialWeaponBulletMeta)res.Meta!).BulletId, skinId);
    }

    protected override void EnterUsing()
    {
        (Entity.WeaponCtrl?.DefaultWeapon as WeaponBullet)?.SetSpecialBullet(Meta.BulletId, Meta.Count);
        ChangeState(SkillState.Cooldown);
    }
}

public class SkillSpecialWeaponBulletMeta
{
    [ResId(typeof(EntityRes))] public uint BulletId;
    public int Count;
}
