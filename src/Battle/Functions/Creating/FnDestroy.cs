/*
 * Removes the chosen entity, either directly or, for units, through GoDie with the executor as an
 * argument.
 */
namespace Skirmish.Battle;

/// <summary>Destroys an entity. Units can die instead.</summary>
[ResMeta(typeof(FnDestroyMeta))]
public sealed class FnDestroy : Function<FnDestroyMeta>
{
    protected override bool Exec(FnDestroyMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target) is not { } entity)
            return false;

        // Entities that are not units cannot die, so they are destroyed directly even if Immediate
        // is false.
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

    /// <summary>Destroys units without letting them die.</summary>
    public bool Immediate = true;
}
