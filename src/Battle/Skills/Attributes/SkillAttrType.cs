/*
 * Indexes a skill's AttrModifies, so the order matters; Count must stay last to equal the number
 * of attributes.
 */
namespace Skirmish.Battle;

public enum SkillAttrType
{
    MaxStoreCount,
    CastDistance,
    CastRadius,
    CastAngle,
    CastCount,
    CdRatio,
    Count,
}
