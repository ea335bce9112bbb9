/*
 * ComSkill gives skills with None no extra slot, and ResetNormalSkills does not recharge them.
 */
namespace Skirmish.Battle;

public enum CastType
{
    None,
    Self,
    Direction,
    Unit,
    Pos,
}
