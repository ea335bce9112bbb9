/*
 * Adds a chase limit and an acceleration; 0 turns either off.
 */
namespace Skirmish.Battle;

public class ResTraceBullet : ResMetaBullet
{
    public long TraceDist;
    public long SpeedInc;
}
