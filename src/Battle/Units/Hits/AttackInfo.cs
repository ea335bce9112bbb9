namespace Skirmish.Battle;

/// <summary>An attack, as it is passed through modifiers and shields.</summary>
public struct AttackInfo(Entity? attacker, long attackPoint, uint groupId, DamageType type, AttackFlag flag, bool canKill)
{
    public uint GroupId = groupId;
    public AttackFlag AtkFlag = flag;
    public DamageType DamageType = type;
    public Entity? Attacker = attacker;
    public long AttackPoint = attackPoint;
    public bool CanKill = canKill;

    /// <summary>True for the hit of a bullet. Its attacker is the owner of the bullet.</summary>
    public bool IsByBullet;

    /// <summary>The damage that was actually dealt, including the part that shields absorbed.</summary>
    public long Damage;

    /// <summary>Checks whether the attack has one of the damage types and one of the flags. 0 matches any.</summary>
    public readonly bool Matches(DamageTypeMask types, AttackFlag flags) =>
        (types == 0 || ((int)types & 1 << (int)DamageType) != 0) && (flags == 0 || (flags & AtkFlag) != 0);

    /// <summary>Also checks the group of the attack. 0 matches any.</summary>
    public readonly bool Matches(uint group, DamageTypeMask types, AttackFlag flags) =>
        (group == 0 || group == GroupId) && Matches(types, flags);
}
