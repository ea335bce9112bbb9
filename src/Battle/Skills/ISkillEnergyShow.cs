namespace Skirmish.Battle;

/// <summary>A step of a running sequence that shows on the skill's button how much of it is left.</summary>
public interface ISkillEnergyShow
{
    long EnergyRatio { get; }
}
