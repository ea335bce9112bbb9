namespace Skirmish.Battle;

/// <summary>Runs functions when its entity is made.</summary>
[ResMeta(typeof(ResInitFunction))]
public sealed class ComInitFunction : ComBase
{
    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) =>
        FunctionManager.ExecFunction(((ResInitFunction)resMeta!).Fns, Entity.GameContext, Entity, Entity);

    protected override void OnUninitialize()
    {
    }
}

public class ResInitFunction
{
    public FunctionRes[] Fns = [];
}
