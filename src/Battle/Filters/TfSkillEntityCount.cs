namespace Skirmish.Battle;

/// <summary>Compares the number of living entities that the source's skills have created.</summary>
[ResMeta(typeof(TfSkillEntityCountMeta))]
public sealed class TfSkillEntityCount : TargetFilter<TfSkillEntityCountMeta>
{
    protected override bool Check(TfSkillEntityCountMeta meta, GameContext context, Entity? source, Entity? target) =>
        GameCommon.Check(meta.Co, source?.Skill is { } skills ? Count(skills, meta) : 0, meta.Val);

    private static int Count(ComSkill skills, TfSkillEntityCountMeta meta)
    {
        var count = skills.EntityGroup.GetCount(meta.Ids);
        if (meta.OnlyDefault)
            return count;

        foreach (var skill in skills.Skills)
        {
            if (skill.EntityGroup != skills.EntityGroup)
                count += skill.EntityGroup.GetCount(meta.Ids);
        }

        return count;
    }
}

public class TfSkillEntityCountMeta
{
    /// <summary>Ignores entities in the own groups of skills.</summary>
    public bool OnlyDefault = true;

    /// <summary>Only entities with these records. Empty for all.</summary>
    [ResId(typeof(EntityRes))] public uint[] Ids = [];
    public ComparisonOperator Co;
    public int Val;
}
