namespace Skirmish.Battle;

/// <summary>Selects a group of entities that were created by skills.</summary>
public enum SelectSkillEntityMode
{
    /// <summary>The group that all skills of the unit share.</summary>
    DefaultGroup,

    /// <summary>The group of the skill that runs the sequence.</summary>
    CurrentSkill,

    /// <summary>The group of the default skill in that skill's slot.</summary>
    CurSlotDefaultSkill,
    All,
}

public static class SelectSkillEntityModeExtensions
{
    /// <summary>Returns null for <see cref="SelectSkillEntityMode.All"/>, which is not a single group.</summary>
    public static SkillEntityGroup? GetGroup(this SelectSkillEntityMode mode, FsParam p, ComSkill skills) => mode switch
    {
        SelectSkillEntityMode.DefaultGroup => skills.EntityGroup,
        SelectSkillEntityMode.CurrentSkill => p.GetObject<Skill>(0)?.EntityGroup,
        SelectSkillEntityMode.CurSlotDefaultSkill when p.GetObject<Skill>(0) is { } skill =>
            (skill.Slot == null ? skill : skill.Slot.DefaultSkill)?.EntityGroup,
        _ => null,
    };
}
