/*
 * Values are bit positions in SkillStoreModifyItem.Mask, so reordering them changes which sources
 * an existing mask selects.
 */
namespace Skirmish.Battle;

public enum SkillStoreType
{
    Default,
    Time,
    Damange,
    Recover,
    Suffer,
}
