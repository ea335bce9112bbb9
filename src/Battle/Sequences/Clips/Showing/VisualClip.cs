namespace Skirmish.Battle;

/// <summary>Shows something for as long as it lasts. What that looks like is all up to the view.</summary>
public abstract class VisualClip<T, TMeta> : FunctionClip<T, TMeta>
    where T : VisualClip<T, TMeta>, new()
    where TMeta : class
{
    public new TMeta Meta => base.Meta;

    /// <summary>Sequence time since the clip's own start.</summary>
    public int TimeMs { get; private set; }

    /// <summary>None when nobody sees it.</summary>
    protected IVisual? Visual { get; set; }

    public override void OnStart()
    {
        TimeMs = 0;
        Visual = BattleHost.View.Attach(this);
    }

    public override void OnUpdate(int timeMs)
    {
        TimeMs = timeMs;
        Visual?.Changed();
    }

    public override void OnStop()
    {
        Visual?.Release();
        Visual = null;
    }
}
