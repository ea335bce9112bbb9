/*
 * Selects which value of an entity scales a buff's life time.
 */
namespace Skirmish.Battle;

public enum BuffTimeStrategy
{
    AttrVal,
    AttrRatio,
    Talent,
    TalentTask,
}
