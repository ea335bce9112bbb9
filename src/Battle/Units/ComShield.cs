namespace Skirmish.Battle;

/// <summary>Stands on the shield layer and takes the hits meant for those behind it.</summary>
public abstract class ComShield : ComBase
{
    public abstract void SufferDamage(Entity attacker, ref AttackInfo info);
}
