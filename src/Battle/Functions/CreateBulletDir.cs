/*
 * Selects how the center direction of a bullet spread is found.
 */
namespace Skirmish.Battle;

public enum CreateBulletDir
{
    TargetDir,
    ExecutorDir,
    RandomDir,
    FixedDir,
}
