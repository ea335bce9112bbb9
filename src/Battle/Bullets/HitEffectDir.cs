/*
 * Choices for the direction of a hit effect; HeDir defaults to ReflectionDir.
 */
namespace Skirmish.Battle;

public enum HitEffectDir
{
    ReflectionDir,
    Bullet,
}
