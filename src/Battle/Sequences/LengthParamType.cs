/*
 * Chooses the source of a length: a fixed distance, a selected number or vector, or a property of
 * an entity.
 */
namespace Skirmish.Battle;

public enum LengthParamType
{
    None,
    FixedDistance,
    SelectedLong,
    SelectedVecLength,
    SelectedEntScale,
    SelectedEntHeight,
    SelectedEntHeightPos,
    SelectedIntToFixedNumber,
}
