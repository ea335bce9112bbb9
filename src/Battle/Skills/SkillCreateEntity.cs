namespace Skirmish.Battle;

/// <summary>A skill that creates entities.</summary>
public abstract class SkillCreateEntity : Skill;
