namespace Skirmish.Battle;

/// <summary>Damage dealt, damage taken and healing of one player.</summary>
public sealed class PlayerDhcInfo
{
    public long Damage;
    public long Hurt;
    public long Cure;

    public void Reset() => Damage = Hurt = Cure = 0;
}
