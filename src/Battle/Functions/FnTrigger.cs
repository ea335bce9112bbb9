namespace Skirmish.Battle;

/// <summary>Puts a trigger into another state.</summary>
[ResMeta(typeof(FnTriggerMeta))]
public sealed class FnTrigger : Function<FnTriggerMeta>
{
    protected override bool Exec(FnTriggerMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Target, executor, target) is not { } entity)
            return false;

        entity.GetComponent<ComTrigger>()?.Trigger(GameCommon.GetEntity(meta.Source, executor, target), meta.Idx, true);
        return true;
    }
}

public class FnTriggerMeta
{
    public EntitySelection Target = EntitySelection.Target;

    /// <summary>Who triggers it.</summary>
    public EntitySelection Source = EntitySelection.Executer;
    public int Idx = 1;
}
