namespace Skirmish.Battle;

/// <summary>A mode with a special skill that bots can use.</summary>
public interface IModeSkillAi
{
    /// <summary>Returns true if the skill was cast.</summary>
    bool UserModeSkill(Entity entity);
}
