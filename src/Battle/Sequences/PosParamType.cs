/*
 * Chooses the source of a position: fixed, an entity or a vector.
 */
namespace Skirmish.Battle;

public enum PosParamType
{
    None,
    FixedPos,
    SelectedEntityPos,
    SelectedVector,
}
