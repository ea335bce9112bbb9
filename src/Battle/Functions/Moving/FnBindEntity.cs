namespace Skirmish.Battle;

/// <summary>Fastens an entity to another one, or lets it go when there is none.</summary>
[ResMeta(typeof(FnBindEntityMeta))]
public sealed class FnBindEntity : Function<FnBindEntityMeta>
{
    protected override bool Exec(FnBindEntityMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // Whoever is bound is never named from the target's side.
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
