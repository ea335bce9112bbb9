namespace Skirmish.Battle;

/// <summary>The entity is a living unit.</summary>
[ResMeta(typeof(TfAliveMeta))]
public sealed class TfAlive : EntityFilter<TfAliveMeta>
{
    protected override bool Check(TfAliveMeta meta, Entity entity) => entity.Unit is { IsAlive: true };
}

public class TfAliveMeta : EntityFilterMeta;
