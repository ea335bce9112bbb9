namespace Skirmish.Battle;

/// <summary>A prop that a character picks up and keeps. Its record holds what it does when it is used.</summary>
[ResMeta(typeof(ResPropItem))]
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComPropItem : ComBase
{
    public override void Warmup(object? resMeta, uint skinId) => Warmupper.WarmupFunction((resMeta as ResPropItem)?.Fns, 0);

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
    }

    protected override void OnUninitialize()
    {
    }
}
