namespace Skirmish.Battle;

/// <summary>The entity's weapon has been attacking for at least this time.</summary>
[ResMeta(typeof(TfAttackTimeMeta))]
public sealed class TfAttackTime : EntityFilter<TfAttackTimeMeta>
{
    protected override bool Check(TfAttackTimeMeta meta, Entity entity) =>
        entity.WeaponCtrl?.CurrentWeapon is { } weapon && weapon.AtkTimeMs >= meta.TimeMs;
}

public class TfAttackTimeMeta : EntityFilterMeta
{
    public int TimeMs = 1000;
}
