/*
 * Walks the child list of the selected entity and runs the functions with each accepted child as
 * the target. It fails only if the entity or its child component is missing; having no matching
 * child is a success.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions on the child entities of an entity.</summary>
[ResMeta(typeof(FnGetChildEntityMeta))]
public sealed class FnGetChildEntity : Function<FnGetChildEntityMeta>
{
    protected override bool Exec(FnGetChildEntityMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target)?.GetComponent<ComChildEntity>() is not { } children)
            return false;

        for (var i = 0; i < children.Entityies.Count; i++)
        {
            // Empty slots are skipped. With Ids 5 and 9, a child with record 7 gives index -1 and
            // is passed over.
            if (children.Entityies[i] is { } child && (meta.Ids is [] || Array.IndexOf(meta.Ids, child.ResID) >= 0))
                FunctionManager.ExecFunction(meta.Fn, context, executor, child);
        }

        return true;
    }

    protected override void Warmup(FnGetChildEntityMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Fn, skinId);
}

public class FnGetChildEntityMeta
{
    public EntitySelection Ent = EntitySelection.Target;

    /// <summary>Only entities with these records. Empty for all.</summary>
    [ResId(typeof(EntityRes))] public uint[] Ids = [];
    public FunctionRes[] Fn = [];
}
