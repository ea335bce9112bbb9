namespace Skirmish.Battle;

public enum DirParamType
{
    None,
    FixedDir,
    SelectedVector,
    SelectedEntityDir,
    Select1Select2Offset,
}
