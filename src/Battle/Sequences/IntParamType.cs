/*
 * Chooses between no integer, a fixed one and a selected one.
 */
namespace Skirmish.Battle;

public enum IntParamType
{
    None,
    FixedInt,
    SelectedInt,
}
