/*
 * Hands the special bullets to the caster's default weapon and goes to Cooldown at once. Without a
 * weapon controller, or if the default weapon is no WeaponBullet, no bullets are added, but the
 * cooldown starts all the same.
 */
namespace Skirmish.Battle;

/// <summary>Adds special bullets to the caster's weapon, which are fired before the normal ones.</summary>
[ResMeta(typeof(SkillSpecialWeaponBulletMeta))]
public sealed class SkillSpecialWeaponBullet : Skill
{
    public override CastType CastType => CastType.Self;

    private SkillSpecialWeaponBulletMeta Meta => (SkillSpecialWeaponBulletMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupEntity(Meta.BulletId, skinId);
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
