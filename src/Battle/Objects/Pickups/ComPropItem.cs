namespace Skirmish.Battle;

/// <summary>A prop on the ground that characters can pick up and use later. Its record defines the effect.</summary>
[ResMeta(typeof(ResPropItem))]
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComPropItem : ComBase<ResPropItem>
{
    protected override void Warmup(ResPropItem meta, uint skinId) => Warmupper.WarmupFunction(meta.Fns, 0);
}
