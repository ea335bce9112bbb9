/*
 * Indexes the AttrModifies array of a weapon; Count gives its length, so it must stay last.
 */
namespace Skirmish.Battle;

public enum WeaponAttrType
{
    ClipCount,
    CastAngle,
    CastCount,
    AtkPoint,
    Count,
}
