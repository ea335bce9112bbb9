namespace Skirmish.Battle;

/// <summary>The look of a thing, whose mistakes stay its own.</summary>
public sealed class GuardedVisual(IVisual visual) : IVisual
{
    /// <summary>What was made for the thing, for those who draw it.</summary>
    public IVisual Inner => visual;

    public void Changed() => Guard.Run(visual, 0, static (visual, _) => visual.Changed());
    public void Release() => Guard.Run(visual, 0, static (visual, _) => visual.Release());
    public void SetScale(long scale) => Guard.Run(visual, scale, static (visual, scale) => visual.SetScale(scale));
}
