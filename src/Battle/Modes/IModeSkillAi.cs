namespace Skirmish.Battle;

/// <summary>A mode with a skill of its own that bots use.</summary>
public interface IModeSkillAi
{
    /// <summary>True when the skill was cast.</summary>
    bool UserModeSkill(Entity entity);
}
