namespace Skirmish.Battle;

/// <summary>The entity exists, is alive or is enabled, depending on the type.</summary>
[ResMeta(typeof(TfEntityStateMeta))]
public sealed class TfEntityState : EntityFilter<TfEntityStateMeta>
{
    protected override bool Check(TfEntityStateMeta meta, Entity entity) => meta.Type.IsMet(entity);
}

public class TfEntityStateMeta : EntityFilterMeta
{
    public EntityCheckType Type;
}
