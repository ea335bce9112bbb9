namespace Skirmish.Battle;

/// <summary>A clip that shows its remaining time on the skill's button.</summary>
public interface ISkillEnergyShow
{
    long EnergyRatio { get; }
}
