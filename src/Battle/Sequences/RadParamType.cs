/*
 * Chooses the source of an angle: fixed, selected or the direction of a vector.
 */
namespace Skirmish.Battle;

public enum RadParamType
{
    None,
    FixedRad,
    SelectedRad,
    SelectedVecDir,
}
