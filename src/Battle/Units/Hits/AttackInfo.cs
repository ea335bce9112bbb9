namespace Skirmish.Battle;

/// <summary>One hit on its way through modifiers and shields.</summary>
public struct AttackInfo(Entity? attacker, long attackPoint, uint groupId, DamageType type, AttackFlag flag, bool canKill)
{
    public uint GroupId = groupId;
    public AttackFlag AtkFlag = flag;
    public DamageType DamageType = type;
    public Entity? Attacker = attacker;
    public long AttackPoint = attackPoint;
    public bool CanKill = canKill;

    /// <summary>What the hit dealt in the end, shields included.</summary>
    public long Damage;

    /// <summary>Whether the hit is of one of the types and has one of the flags. 0 stands for any.</summary>
    public readonly bool Fits(DamageTypeMask types, AttackFlag flags) =>
        (types == 0 || ((int)types & 1 << (int)DamageType) != 0) && (flags == 0 || (flags & AtkFlag) != 0);

    /// <summary>The same for hits of one group. 0 stands for any.</summary>
    public readonly bool Fits(uint group, DamageTypeMask types, AttackFlag flags) =>
        (group == 0 || group == GroupId) && Fits(types, flags);
}
