namespace Skirmish.Battle;

/// <summary>The part of a unit that a skill aims at.</summary>
public enum SkillInteractionType
{
    /// <summary>The unit's position on the ground.</summary>
    Foot,

    /// <summary>The center of the body, above the ground.</summary>
    Body,
}
