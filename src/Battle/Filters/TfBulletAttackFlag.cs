namespace Skirmish.Battle;

/// <summary>The entity is a bullet whose attacks have one of these flags.</summary>
[ResMeta(typeof(TfBulletAttackFlagMeta))]
public sealed class TfBulletAttackFlag : EntityFilter<TfBulletAttackFlagMeta>
{
    protected override bool Check(TfBulletAttackFlagMeta meta, Entity entity) =>
        entity.Bullet is { } bullet && (bullet.BulletMeta.AtkFlag & meta.Flag) != 0;
}

public class TfBulletAttackFlagMeta : EntityFilterMeta
{
    public AttackFlag Flag;
}
