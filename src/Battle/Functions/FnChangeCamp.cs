/*
 * Gives one entity the camp id of another, and fails without changing anything if either of them
 * is missing.
 */
namespace Skirmish.Battle;

/// <summary>Moves an entity to the camp of another one.</summary>
[ResMeta(typeof(FnChangeCampMeta))]
public sealed class FnChangeCamp : Function<FnChangeCampMeta>
{
    protected override bool Exec(FnChangeCampMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var entity = GameCommon.GetEntity(meta.Target, executor, target);
        var campSource = GameCommon.GetEntity(meta.CampType, executor, target);
        if (entity == null || campSource == null)
            return false;

        // Only the id is copied, so a later camp change of the source does not carry over.
        entity.CampId = campSource.CampId;
        return true;
    }
}

public class FnChangeCampMeta
{
    public EntitySelection Target = EntitySelection.Target;
    public EntitySelection CampType = EntitySelection.ExecuterOwner;
}
