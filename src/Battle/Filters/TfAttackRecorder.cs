namespace Skirmish.Battle;

/// <summary>The entity remembers somebody from its last fights.</summary>
[ResMeta(typeof(TfAttackRecorderMeta))]
public sealed class TfAttackRecorder : EntityFilter<TfAttackRecorderMeta>
{
    protected override bool Check(TfAttackRecorderMeta meta, Entity entity) =>
        entity.GetComponent<ComAttackRecorder>()?.GetLastAttacker() != null;
}

public class TfAttackRecorderMeta : EntityFilterMeta;
