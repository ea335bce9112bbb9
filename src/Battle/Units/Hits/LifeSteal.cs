namespace Skirmish.Battle;

/// <summary>Attacks that heal the attacker.</summary>
public static class LifeSteal
{
    /// <summary>Attacks the unit, and then heals the attacker's unit by a fraction of the damage.</summary>
    public static void BeAttack(this ComGameUnit unit, AttackInfo info, long stealRatio)
    {
        var attacker = info.Attacker;
        unit.BeAttack(ref info);
        if (stealRatio > 0 && info.Damage > 0 && attacker.GetOwnerUnit() is { IsAlive: true } owner)
            owner.Recover(FixedMath.FixMul(info.Damage, stealRatio), info.GroupId, attacker);
    }
}
