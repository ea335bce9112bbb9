/*
 * Holds a movement speed, declared as 0 to 100, default 1.
 */
namespace Skirmish.Battle;

public class ResMetaMovement
{
    [FixedNumber(Ranged = true, Min = 0, Max = 100 * FixedMath.One)] public long Speed = 1_000_000;
}
