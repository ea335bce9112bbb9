/*
 * Represents sets of TransformType values, with one bit for each type.
 */
namespace Skirmish.Battle;

[Flags]
public enum TransformTypeMask
{
    None = 0,
    Warp = 1,
    Move = 2,
    Collision = 4,
    Effect = 8,
    Lock = 16,
    Itpl = 32,
    All = -1,
}

public static class TransformTypeMaskExtensions
{
    /// <summary>
    /// The shift binds tighter than the &amp;: Effect is 3, so 1 &lt;&lt; 3 tests the flag 8.
    /// </summary>
    public static bool Contains(this TransformTypeMask mask, TransformType type) => ((int)mask & 1 << (int)type) != 0;
}
