/*
 * Executes the record's functions from OnUninitialize, passing the entity itself for both entity
 * arguments, so they run while the component still has its entity and record.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions when its entity is destroyed.</summary>
[ResMeta(typeof(ResDestroyTrigger))]
public sealed class ComDestroyTrigger : ComBase<ResDestroyTrigger>
{
    protected override void Warmup(ResDestroyTrigger meta, uint skinId) => Warmupper.WarmupFunction(meta.Functions, skinId);

    protected override void OnUninitialize() =>
        FunctionManager.ExecFunction(Meta.Functions, Entity.GameContext, Entity, Entity);
}

public class ResDestroyTrigger
{
    public FunctionRes[] Functions = [];
}
