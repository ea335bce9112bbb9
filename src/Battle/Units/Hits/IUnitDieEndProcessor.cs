namespace Skirmish.Battle;

/// <summary>Called when the death of a unit has ended.</summary>
public interface IUnitDieEndProcessor
{
    /// <summary>Returns true to continue as defined in the unit's record, and false if the end of the unit was handled here.</summary>
    bool OnUnitDieEnd(ComGameUnit unit);
}
