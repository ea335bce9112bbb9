namespace Skirmish.Battle;

/// <summary>One replacement on the stack of a slot.</summary>
public sealed class SkillReplaceData
{
    public Skill? Skill;
    public int Priorty;
}
