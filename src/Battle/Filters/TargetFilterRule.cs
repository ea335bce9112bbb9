/*
 * Names rules based on distance, health or count; the default is MinDistance.
 */
namespace Skirmish.Battle;

public enum TargetFilterRule
{
    MinDistance,
    MinHp,
    MaxHp,
    MaxLostHp,
    Count,
}
