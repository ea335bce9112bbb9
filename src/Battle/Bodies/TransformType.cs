/*
 * Each value is the bit position of its flag in TransformTypeMask, so the order matters.
 */
namespace Skirmish.Battle;

public enum TransformType
{
    Warp,
    Move,
    Collision,
    Effect,
    Lock,
    Itpl,
}
