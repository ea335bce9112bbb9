/*
 * Extends the trace bullet settings by MaxReflCnt, which defaults to 5.
 */
namespace Skirmish.Battle;

public class ResComBounceBullet : ResTraceBullet
{
    public int MaxReflCnt = 5;
}
