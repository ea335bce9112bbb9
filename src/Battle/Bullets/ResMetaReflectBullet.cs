/*
 * Adds the bounce limit of ComReflectBullet; the default of 0 means unlimited.
 */
namespace Skirmish.Battle;

public class ResMetaReflectBullet : ResDirBullet
{
    public int MaxReflCnt;
}
