/*
 * Looks up the entities listed under a map id and runs the functions with each as the target,
 * while the executor stays the same. The results of the functions are ignored.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions on each entity that the map placed with this id.</summary>
[ResMeta(typeof(FnFindMapEntityMeta))]
public sealed class FnFindMapEntity : Function<FnFindMapEntityMeta>
{
    protected override bool Exec(FnFindMapEntityMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (context.Map.GetMapEntityList(meta.MapEntityId) is not { Count: > 0 } entities)
            return false;

        // Count is read again on each pass, so the loop stays within the list if functions change
        // it.
        for (var i = 0; i < entities.Count; i++)
        {
            if (entities[i] is { } entity)
                FunctionManager.ExecFunction(meta.Funcs, context, executor, entity);
        }

        return true;
    }

    protected override void Warmup(FnFindMapEntityMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Funcs, skinId);
}

public class FnFindMapEntityMeta
{
    public uint MapEntityId;
    public FunctionRes[] Funcs = [];
}
