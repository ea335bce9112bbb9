namespace Skirmish.Battle;

/// <summary>Keeps only the newest of what a skill created.</summary>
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

    /// <summary>The records that count, all without any.</summary>
    [ResId(typeof(EntityRes))] public uint[] EntResIds = [];
}
