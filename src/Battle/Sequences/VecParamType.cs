/*
 * Chooses the source of a vector; FsVecParam starts with Fixed, not with the zero value None.
 */
namespace Skirmish.Battle;

public enum VecParamType
{
    None,
    Fixed,
    SelectedVec,
    SelectedEntityPos,
    SelectedEntityDir,
    XLengthParam,
    YLengthParam,
}
