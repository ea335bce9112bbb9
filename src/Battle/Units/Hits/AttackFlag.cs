/*
 * Describes an attack with combinable bits, which AttackInfo.Matches tests against a filter.
 */
namespace Skirmish.Battle;

[Flags]
public enum AttackFlag
{
    None = 0,
    Crit = 1,
    Miss = 2,
    NormalAttack = 4,
    SpecialAttack = 8,
}
