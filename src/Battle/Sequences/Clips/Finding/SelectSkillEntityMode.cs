namespace Skirmish.Battle;

/// <summary>Whose created entities are meant.</summary>
public enum SelectSkillEntityMode
{
    /// <summary>What the unit's skills share.</summary>
    DefaultGroup,

    /// <summary>Those of the skill that runs the sequence.</summary>
    CurrentSkill,

    /// <summary>Those of the skill for which that one stands in.</summary>
    CurSlotDefaultSkill,
    All,
}

public static class SelectSkillEntityModeExtensions
{
    /// <summary>None for <see cref="SelectSkillEntityMode.All"/>, which is no single group.</summary>
    public static SkillEntityGroup? GetGroup(this SelectSkillEntityMode mode, FsParam p, ComSkill skills) => mode switch
    {
        SelectSkillEntityMode.DefaultGroup => skills.EntityGroup,
        SelectSkillEntityMode.CurrentSkill => p.GetObject<Skill>(0)?.EntityGroup,
        SelectSkillEntityMode.CurSlotDefaultSkill when p.GetObject<Skill>(0) is { } skill =>
            (skill.Slot == null ? skill : skill.Slot.DefaultSkill)?.EntityGroup,
        _ => null,
    };
}
