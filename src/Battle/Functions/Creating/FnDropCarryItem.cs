/*
 * Resolves the selected entity and tells its carry component to drop; it fails only if there is no
 * entity, so one without that component still counts as success.
 */
namespace Skirmish.Battle;

/// <summary>Makes an entity drop the item that it carries.</summary>
[ResMeta(typeof(FnDropCarryItemMeta))]
public sealed class FnDropCarryItem : Function<FnDropCarryItemMeta>
{
    protected override bool Exec(FnDropCarryItemMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target) is not { } carrier)
            return false;

        carrier.GetComponent<ComCarryPackage>()?.Drop();
        return true;
    }
}

public class FnDropCarryItemMeta
{
    public EntitySelection Ent;
}
