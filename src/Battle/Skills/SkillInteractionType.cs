namespace Skirmish.Battle;

public enum SkillInteractionType
{
    Foot,
    Body,
}
