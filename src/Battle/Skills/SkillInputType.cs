namespace Skirmish.Battle;

public enum SkillInputType
{
    Press,
    Drag,
    Release,
    Cancel,
}
