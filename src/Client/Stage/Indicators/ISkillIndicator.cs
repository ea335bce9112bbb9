namespace Skirmish.Client;

/// <summary>Aims one skill for the local player and sends what the player does with its button.</summary>
public interface ISkillIndicator : IInitializable<Skill, Vector2, bool>
{
    /// <summary>Null before and after use.</summary>
    Skill? BindSkill { get; }

    /// <summary>Takes the place of the button's stick: a direction with a length of at most 1.</summary>
    void SetAxis(Vector2 axis);

    void SendCommand(int slotIdx, SkillInputType inputType);

    /// <summary>Where the skill is aimed, as the stick would say it.</summary>
    Vector2? CurrentAxis { get; }

    /// <summary>The point in the scene that the skill is aimed at.</summary>
    Vector2? CurrentSelectPos { get; }
}
