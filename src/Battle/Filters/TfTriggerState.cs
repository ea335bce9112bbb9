namespace Skirmish.Battle;

/// <summary>The entity's trigger is in one of these states.</summary>
[ResMeta(typeof(TfTriggerStateMeta))]
public sealed class TfTriggerState : EntityFilter<TfTriggerStateMeta>
{
    protected override bool Check(TfTriggerStateMeta meta, Entity entity) =>
        entity.GetComponent<ComTrigger>() is { } trigger && Array.IndexOf(meta.ValidIdx, trigger.State) >= 0;
}

public class TfTriggerStateMeta : EntityFilterMeta
{
    public int[] ValidIdx = [0];
}
