namespace Skirmish.Battle;

/// <summary>The look of a thing, whose mistakes stay its own.</summary>
internal sealed class GuardedVisual(IVisual visual) : IVisual
{
    public void Changed() => Guard.Run(visual, 0, static (visual, _) => visual.Changed());
    public void Release() => Guard.Run(visual, 0, static (visual, _) => visual.Release());
    public void SetScale(long scale) => Guard.Run(visual, scale, static (visual, scale) => visual.SetScale(scale));
}
