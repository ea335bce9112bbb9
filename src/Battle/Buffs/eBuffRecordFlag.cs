namespace Skirmish.Battle;

[Flags]
public enum eBuffRecordFlag
{
    None = 0,
    Kill = 1,
    Death = 2,
    Assist = 4,
    Obtain = 8,
}
