namespace Skirmish.Battle;

/// <summary>Drives the dying of a unit, up to the change to <see cref="UnitState.Dead"/>.</summary>
public interface IUnitDieProcessor
{
    void OnUnitEnterDeath();
    void OnUnitUpdateDeath();
    void OnUnitExitDeath();
}
