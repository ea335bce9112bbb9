namespace Skirmish.Battle;

/// <summary>The entity's abnormities allow it to move by itself.</summary>
[ResMeta(typeof(TfMovableMeta))]
public sealed class TfMovable : EntityFilter<TfMovableMeta>
{
    protected override bool Check(TfMovableMeta meta, Entity entity) => entity.Abnormity.CheckSelfCanMove();
}

public class TfMovableMeta : EntityFilterMeta;
