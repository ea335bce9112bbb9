/*
 * Adds no settings, but gives ComDirBullet its own record type.
 */
namespace Skirmish.Battle;

public class ResDirBullet : ResMetaBullet
{
}
