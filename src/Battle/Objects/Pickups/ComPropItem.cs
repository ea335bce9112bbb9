namespace Skirmish.Battle;

/// <summary>A prop that a character picks up and keeps. Its record holds what it does when it is used.</summary>
[ResMeta(typeof(ResPropItem))]
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComPropItem : ComBase<ResPropItem>
{
    protected override void Warmup(ResPropItem meta, uint skinId) => Warmupper.WarmupFunction(meta.Fns, 0);
}
