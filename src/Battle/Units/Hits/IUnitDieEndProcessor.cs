namespace Skirmish.Battle;

/// <summary>Asked when a unit has finished dying.</summary>
public interface IUnitDieEndProcessor
{
    /// <summary>True lets the unit end as its record says, false means that it is taken care of.</summary>
    bool OnUnitDieEnd(ComGameUnit unit);
}
