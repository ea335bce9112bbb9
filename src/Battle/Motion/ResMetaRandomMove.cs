/*
 * Holds a turning speed in radians and a walking speed, default 1.
 */
namespace Skirmish.Battle;

public class ResMetaRandomMove
{
    [FixedRad] public long RotSpeed;
    public long Speed = 1_000_000;
}
