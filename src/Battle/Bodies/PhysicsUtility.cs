/*
 * Combines layer flags and tests them for overlap. One shared bit is enough, so None or an empty
 * array matches nothing.
 */
namespace Skirmish.Battle;

public static class PhysicsUtility
{
    public static PhysicsLayer GetMask(PhysicsLayer[] layers)
    {
        PhysicsLayer mask = 0;
        foreach (var layer in layers)
            mask |= layer;

        return mask;
    }

    public static bool Check(PhysicsLayer mask1, PhysicsLayer mask2) => (mask1 & mask2) != 0;
    public static bool Check(PhysicsLayer mask1, PhysicsLayer[] mask2s) => (mask1 & GetMask(mask2s)) != 0;
}
