/*
 * Passes when the entity's ComAttackRecorder returns a last attacker; an entity without that
 * component counts as having none.
 */
namespace Skirmish.Battle;

/// <summary>The entity has a recorded attacker.</summary>
[ResMeta(typeof(TfAttackRecorderMeta))]
public sealed class TfAttackRecorder : EntityFilter<TfAttackRecorderMeta>
{
    protected override bool Check(TfAttackRecorderMeta meta, Entity entity) =>
        entity.GetComponent<ComAttackRecorder>()?.GetLastAttacker() != null;
}

public class TfAttackRecorderMeta : EntityFilterMeta;
