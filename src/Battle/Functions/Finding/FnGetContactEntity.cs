/*
 * Goes through the contacts of the entity's main collider and runs one list with each accepted
 * contact as the target, or the other list once if none was accepted. Without a physics body it
 * fails before either list runs.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions on each entity that touches the given one.</summary>
[ResMeta(typeof(FnGetContactEntityMeta))]
public sealed class FnGetContactEntity : Function<FnGetContactEntityMeta>
{
    protected override bool Exec(FnGetContactEntityMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Selector, executor, target)?.Physics2D is not { } body)
            return false;

        var found = false;
        foreach (var entity in body.MainCollider.GetContactObjects<Entity>())
        {
            // With a mask set, a contact without a physics body is checked as layer 0.
            if (meta.Mask != 0 && !PhysicsUtility.Check(meta.Mask, (PhysicsLayer)(entity.Physics2D?.MainCollider.Mask ?? 0)))
                continue;

            // Set whatever the functions return, so their failure does not start the fallback.
            found = true;
            FunctionManager.ExecFunction(meta.Funcs, context, executor, entity);
        }

        // The executor is also passed as the target, so functions that address the target act on
        // it.
        if (!found)
            FunctionManager.ExecFunction(meta.NoTargetFuncs, context, executor, executor);

        return true;
    }

    protected override void Warmup(FnGetContactEntityMeta meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.Funcs, skinId);
        Warmupper.WarmupFunction(meta.NoTargetFuncs, skinId);
    }
}

public class FnGetContactEntityMeta
{
    public EntitySelection Selector = EntitySelection.Executer;

    /// <summary>0 for any layer.</summary>
    public PhysicsLayer Mask;
    public FunctionRes[] Funcs = [];

    /// <summary>Functions that run on the executor if no entity was found.</summary>
    public FunctionRes[] NoTargetFuncs = [];
}
