namespace Skirmish.Battle;

/// <summary>One hit on its way through modifiers and shields.</summary>
public struct AttackInfo
{
    public uint GroupId;
    public AttackFlag AtkFlag;
    public DamageType DamageType;
    public Entity? Attacker;
    public long AttackPoint;
    public bool CanKill;

    /// <summary>What the hit dealt in the end, shields included.</summary>
    public long Damage;
}
