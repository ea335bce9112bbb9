namespace Skirmish.Battle;

/// <summary>Is the entity there, alive or at work?</summary>
[ResMeta(typeof(FcCheckEntityStateMeta))]
public sealed class FcCheckEntityState : ConditionClip<FcCheckEntityState, FcCheckEntityStateMeta>
{
    protected override bool Holds() => Meta.Index.GetEntity(Param) is { } entity && Meta.CheckType switch
    {
        EntityCheckType.Valid => true,
        EntityCheckType.Alive => entity.Unit is null or { IsAlive: true },
        EntityCheckType.Enable => entity.Enabled,
        _ => false,
    };
}

public class FcCheckEntityStateMeta : ConditionClipMeta
{
    public FsParamIndex Index = FsParamIndex.Invalid;
    public EntityCheckType CheckType;
}

public enum EntityCheckType
{
    Valid,

    /// <summary>Whatever is no unit counts as alive.</summary>
    Alive,
    Enable,
}
