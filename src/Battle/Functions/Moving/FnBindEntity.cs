namespace Skirmish.Battle;

/// <summary>Binds an entity to another one, or releases it if there is none.</summary>
[ResMeta(typeof(FnBindEntityMeta))]
public sealed class FnBindEntity : Function<FnBindEntityMeta>
{
    protected override bool Exec(FnBindEntityMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // The bound entity is always selected relative to the executor.
        if (GameCommon.GetEntity(meta.Ent, executor, executor)?.GetComponent<ComBinder>() is not { } binder)
            return false;

        binder.Target = GameCommon.GetEntity(meta.Tgt, executor, target);
        return true;
    }
}

public class FnBindEntityMeta
{
    public EntitySelection Ent = EntitySelection.Executer;
    public EntitySelection Tgt = EntitySelection.Target;
}
