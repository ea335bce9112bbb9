namespace Skirmish.Battle;

/// <summary>Checks whether an entity exists, is alive or is enabled.</summary>
[ResMeta(typeof(FcCheckEntityStateMeta))]
public sealed class FcCheckEntityState : ConditionClip<FcCheckEntityState, FcCheckEntityStateMeta>
{
    protected override bool IsMet() => Meta.Index.GetEntity(Param) is { } entity && Meta.CheckType.Holds(entity);
}

public class FcCheckEntityStateMeta : ConditionClipMeta
{
    public FsParamIndex Index = FsParamIndex.Invalid;
    public EntityCheckType CheckType;
}
