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

public static class BuffTypeMaskExtensions
{
    public static bool Contains(this BuffTypeMask mask, BuffType type) => ((int)mask & 1 << (int)type) != 0;
}
