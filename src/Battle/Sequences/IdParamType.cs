/*
 * Chooses where an id comes from; None is 0, the default of an unset field.
 */
namespace Skirmish.Battle;

public enum IdParamType
{
    None,
    FixedId,
    SelectedLong,
    SelectedEntityResId,
}
