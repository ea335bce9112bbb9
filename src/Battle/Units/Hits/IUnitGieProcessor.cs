namespace Skirmish.Battle;

/// <summary>Called before a unit dies.</summary>
public interface IUnitGieProcessor
{
    /// <summary>Returns false to prevent the death.</summary>
    bool ProcessGoDie(Entity? causer);
}
