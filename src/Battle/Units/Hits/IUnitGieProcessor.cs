namespace Skirmish.Battle;

/// <summary>Asked before a unit dies.</summary>
public interface IUnitGieProcessor
{
    /// <summary>False cancels the death.</summary>
    bool ProcessGoDie(Entity? causer);
}
