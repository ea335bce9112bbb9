namespace Skirmish.Battle;

public enum GridMarkType
{
    Block,
    Dangerous,
    InvalidPath,
    Ground,
}
