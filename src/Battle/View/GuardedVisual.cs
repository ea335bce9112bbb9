namespace Skirmish.Battle;

/// <summary>Wraps an <see cref="IVisual"/>, and catches its exceptions.</summary>
public sealed class GuardedVisual(IVisual visual) : IVisual
{
    /// <summary>The wrapped visual. Only for code that draws the battle.</summary>
    public IVisual Inner => visual;

    public void Changed() => Guard.Run(visual, 0, static (visual, _) => visual.Changed());
    public void Release() => Guard.Run(visual, 0, static (visual, _) => visual.Release());
    public void SetScale(long scale) => Guard.Run(visual, scale, static (visual, scale) => visual.SetScale(scale));
}
