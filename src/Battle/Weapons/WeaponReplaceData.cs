namespace Skirmish.Battle;

/// <summary>One replacement on the stack of a weapon control.</summary>
public sealed class WeaponReplaceData
{
    public Weapon Weapon = null!;
    public int Priority;
}
