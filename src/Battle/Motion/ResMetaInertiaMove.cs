/*
 * Holds settings for movement with inertia in fixed point: 200_000 means 0.2.
 */
namespace Skirmish.Battle;

public class ResMetaInertiaMove
{
    public long MaxSpeed;
    public long Elasticity = 1_000_000;
    public long Damping = 1_000_000;
    public long WindMoveFactor = 200_000;
}
