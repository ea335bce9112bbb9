namespace Skirmish.Battle;

/// <summary>The damage dealt, damage taken and healing of a player.</summary>
public sealed class PlayerDhcInfo
{
    public long Damage;
    public long Hurt;
    public long Cure;

    public void Reset() => Damage = Hurt = Cure = 0;
}
