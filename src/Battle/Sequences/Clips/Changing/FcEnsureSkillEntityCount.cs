namespace Skirmish.Battle;

/// <summary>Limits the number of entities that a skill has created. Removes the oldest.</summary>
[ResMeta(typeof(FcEnsureSkillEntityCountMeta))]
public sealed class FcEnsureSkillEntityCount : FunctionClipTick<FcEnsureSkillEntityCount, FcEnsureSkillEntityCountMeta>
{
    public override void OnTick()
    {
        if (Meta.Target.GetEntity(Param)?.Skill is { } skills)
            Meta.Mode.GetGroup(Param, skills)?.EnsureMaxCount(Meta.Count, Meta.EntResIds);
    }
}

public class FcEnsureSkillEntityCountMeta : FunctionClipTickMeta
{
    public FsParamIndex Target;
    public SelectSkillEntityMode Mode;
    public int Count = 1;

    /// <summary>The records that are counted. Empty for all.</summary>
    [ResId(typeof(EntityRes))] public uint[] EntResIds = [];
}
