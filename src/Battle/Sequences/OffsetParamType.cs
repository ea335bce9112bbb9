/*
 * Chooses how an offset is obtained, from a fixed value, selected inputs or separate X and Y
 * parameters.
 */
namespace Skirmish.Battle;

public enum OffsetParamType
{
    None,
    FixedOffset,
    SelectedVector,
    SelectedEntityDir,
    Select1Select2Offset,
    Select1Select2OffsetDir,
    XOffsetParam,
    YOffsetParam,
}
