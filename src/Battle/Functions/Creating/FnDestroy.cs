namespace Skirmish.Battle;

/// <summary>Takes an entity out of the battle; a unit may die instead.</summary>
[ResMeta(typeof(FnDestroyMeta))]
public sealed class FnDestroy : Function<FnDestroyMeta>
{
    protected override bool Exec(FnDestroyMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target) is not { } entity)
            return false;

        if (!meta.Immediate && entity.Unit != null)
            entity.Unit.GoDie(DeathReason.Logic, executor);
        else
            entity.DestroySelf();

        return true;
    }
}

public class FnDestroyMeta
{
    public EntitySelection Ent = EntitySelection.Executer;

    /// <summary>Also a unit goes without dying.</summary>
    public bool Immediate = true;
}
