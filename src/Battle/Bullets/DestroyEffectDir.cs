/*
 * Choices for the direction of a destroy effect; DeDir defaults to None.
 */
namespace Skirmish.Battle;

public enum DestroyEffectDir
{
    None,
    Bullet,
}
