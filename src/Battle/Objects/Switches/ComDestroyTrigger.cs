namespace Skirmish.Battle;

/// <summary>Runs functions when its entity is gone.</summary>
[ResMeta(typeof(ResDestroyTrigger))]
public sealed class ComDestroyTrigger : ComBase
{
    private ResDestroyTrigger _meta = null!;

    public override void Warmup(object? resMeta, uint skinId) =>
        Warmupper.WarmupFunction((resMeta as ResDestroyTrigger)?.Functions, skinId);

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => _meta = (ResDestroyTrigger)resMeta!;

    protected override void OnUninitialize()
    {
        FunctionManager.ExecFunction(_meta.Functions, Entity.GameContext, Entity, Entity);
        _meta = null!;
    }
}

public class ResDestroyTrigger
{
    public FunctionRes[] Functions = [];
}
