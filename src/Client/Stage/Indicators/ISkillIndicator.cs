namespace Skirmish.Client;

/// <summary>Shows the aim of a skill and sends the input of its button as commands.</summary>
public interface ISkillIndicator : IInitializable<Skill, Vector2, bool>
{
    /// <summary>Null if the indicator is not in use.</summary>
    Skill? BindSkill { get; }

    /// <summary>Sets the axis of the button's stick, with a length of at most 1.</summary>
    void SetAxis(Vector2 axis);

    void SendCommand(int slotIdx, SkillInputType inputType);

    /// <summary>The current aim as a stick axis.</summary>
    Vector2? CurrentAxis { get; }

    /// <summary>The target position in the scene.</summary>
    Vector2? CurrentSelectPos { get; }
}
