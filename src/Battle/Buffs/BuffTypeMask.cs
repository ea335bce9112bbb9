namespace Skirmish.Battle;

[Flags]
public enum BuffTypeMask
{
    None = 0,
    Default = 1,
    Positive = 2,
    Negative = 4,
    All = 7,
}
