/*
 * Creates an entity through the base class, which calls SetUp before the creation and OnCreated
 * only if it succeeded.
 */
namespace Skirmish.Battle;

/// <summary>Creates an entity and runs functions on it.</summary>
[ResMeta(typeof(FnCreateEntityMeta))]
public sealed class FnCreateEntity : CreateEntityFunction<FnCreateEntityMeta>
{
    protected override void SetUp(FnCreateEntityMeta meta, EntityCreateInfo info) => info.ResId = meta.EntityResId;

    /// <summary>
    /// The new entity takes the place of the target. The result is dropped, so Exec returns true
    /// even if these functions return false.
    /// </summary>
    protected override void OnCreated(FnCreateEntityMeta meta, GameContext context, Entity executor, Entity entity) =>
        FunctionManager.ExecFunction(meta.Fns, context, executor, entity);

    protected override void Warmup(FnCreateEntityMeta meta, uint skinId)
    {
        Warmupper.WarmupEntity(meta.EntityResId, skinId);
        Warmupper.WarmupFunction(meta.Fns, skinId);
    }
}

public class FnCreateEntityMeta : CreateEntityFunctionMeta
{
    [ResId(typeof(EntityRes))] public uint EntityResId;

    /// <summary>Functions that run on the new entity.</summary>
    public FunctionRes[] Fns = [];
}
