namespace Skirmish.Battle;

/// <summary>A skill that does nothing.</summary>
public sealed class SkillEmpty : PassiveSkill;
