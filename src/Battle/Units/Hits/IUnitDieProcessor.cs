namespace Skirmish.Battle;

/// <summary>Controls the death of a unit, until its state changes to <see cref="UnitState.Dead"/>.</summary>
public interface IUnitDieProcessor
{
    void OnUnitEnterDeath();
    void OnUnitUpdateDeath();
    void OnUnitExitDeath();
}
