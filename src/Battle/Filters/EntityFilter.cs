namespace Skirmish.Battle;

/// <summary>A filter for one entity. Fails if the entity is missing.</summary>
public abstract class EntityFilter<T> : TargetFilter<T>
    where T : EntityFilterMeta
{
    protected sealed override bool Check(T meta, GameContext context, Entity? source, Entity? target) =>
        GameCommon.GetEntity(meta.Ent, source, target) is { } entity && Check(meta, entity);

    protected abstract bool Check(T meta, Entity entity);
}

public class EntityFilterMeta
{
    public EntitySelection Ent = EntitySelection.Target;
}
