namespace Skirmish.Battle;

/// <summary>Changes attributes while the entity has not been attacked for some time.</summary>
[ResMeta(typeof(CrystalNoHurtAttrChgMeta))]
public sealed class CrystalNoHurtAttrChg : ConditionCrystal<CrystalNoHurtAttrChgMeta>
{
    protected override bool IsMet =>
        Entity!.Unit is { IsAlive: true } unit
        && (unit.LastBeAttackFrame < 1 || MsSince(unit.LastBeAttackFrame) >= Meta.DelayMs);
}

public class CrystalNoHurtAttrChgMeta : ConditionCrystalMeta
{
    public int DelayMs;
}
