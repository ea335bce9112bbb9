/*
 * Sixteen numbered tags, Tag0 to Tag15, with the values 0 to 15.
 */
namespace Skirmish.Battle;

public enum TalentTagType
{
    Tag0,
    Tag1,
    Tag2,
    Tag3,
    Tag4,
    Tag5,
    Tag6,
    Tag7,
    Tag8,
    Tag9,
    Tag10,
    Tag11,
    Tag12,
    Tag13,
    Tag14,
    Tag15,
}
