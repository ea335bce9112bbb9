/*
 * Executes the record's functions during each initialization of the component, passing the entity
 * itself for both entity arguments; by default the list is empty.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions when its entity is created.</summary>
[ResMeta(typeof(ResInitFunction))]
public sealed class ComInitFunction : ComBase<ResInitFunction>
{
    protected override void OnInitialize(EntityCreateInfo createInfo) =>
        FunctionManager.ExecFunction(Meta.Fns, Entity.GameContext, Entity, Entity);
}

public class ResInitFunction
{
    public FunctionRes[] Fns = [];
}
