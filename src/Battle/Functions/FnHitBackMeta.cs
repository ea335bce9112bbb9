/*
 * Holds plain settings for a knock-back, which forbids operation by default.
 */
namespace Skirmish.Battle;

public class FnHitBackMeta
{
    public HitBackDir Dir;
    public long HitDistance = 100_000;
    public long HitSpeed = 8_000_000;
    public bool ForbidOperation = true;
}
