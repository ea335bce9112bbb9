/*
 * Names four push directions; Default is 0, so unset fields use it.
 */
namespace Skirmish.Battle;

public enum HitBackDir
{
    Default,
    SourceDir,
    TargetBackDir,
    CollisionDir,
}
