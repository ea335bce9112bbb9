/*
 * Extends the common bullet settings by CpRadius and DurtaioMs.
 */
namespace Skirmish.Battle;

public class ResBezierBullet : ResMetaBullet
{
    public long CpRadius = 2_000_000;
    public int DurtaioMs = 2000;
}
