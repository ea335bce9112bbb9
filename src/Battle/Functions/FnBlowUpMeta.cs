/*
 * Holds plain settings with defaults for speed, height, radius, rotation and sound.
 */
namespace Skirmish.Battle;

public class FnBlowUpMeta
{
    public long SpeedY = 3_000_000;
    public long MaxHeight = 10_000_000;
    public long Radius = 500_000;
    [FixedRad] public long AngleSpeed = 12_566_368;
    public string AudioRes = "";
}
