namespace Skirmish.Battle;

/// <summary>An entity that was created by the source's skills exists and passes the filters.</summary>
[ResMeta(typeof(TfSkillEntityMeta))]
public sealed class TfSkillEntity : TargetFilter<TfSkillEntityMeta>
{
    protected override bool Check(TfSkillEntityMeta meta, GameContext context, Entity? source, Entity? target)
    {
        if (source?.Skill is not { } skills)
            return false;

        if (meta.SkillId != 0)
            return HasEntity(skills.GetSkillByBaseId(meta.SkillId)?.EntityGroup, meta, source);

        return HasEntity(skills.EntityGroup, meta, source) || !meta.OnlyDefault && AnySkillHasEntity(skills, meta, source);
    }

    private static bool AnySkillHasEntity(ComSkill skills, TfSkillEntityMeta meta, Entity source)
    {
        foreach (var skill in skills.Skills)
        {
            if (skill.EntityGroup != skills.EntityGroup && HasEntity(skill.EntityGroup, meta, source))
                return true;
        }

        return false;
    }

    private static bool HasEntity(SkillEntityGroup? group, TfSkillEntityMeta meta, Entity source) =>
        group?.GetFirstValidEntity(meta.Filter, source) != null;
}

public class TfSkillEntityMeta
{
    /// <summary>0 for the group that all skills of the unit share.</summary>
    [ResId(typeof(SkillRes))] public uint SkillId;

    /// <summary>If there is no <see cref="SkillId"/>, ignores entities in the own groups of skills.</summary>
    public bool OnlyDefault = true;
    public TargetFilterRes[] Filter = [];
}
