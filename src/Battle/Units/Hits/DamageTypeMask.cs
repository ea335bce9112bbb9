/*
 * Has one bit per DamageType, 1 << value, so Magical (2) is 4.
 */
namespace Skirmish.Battle;

[Flags]
public enum DamageTypeMask
{
    None = 0,
    Default = 1,
    Physical = 2,
    Magical = 4,
    Real = 8,
    Normal = 7,
    All = 15,
}
