namespace Skirmish.Battle;

/// <summary>Shows something while the clip runs. The view decides how it looks.</summary>
public abstract class VisualClip<T, TMeta> : FunctionClip<T, TMeta>
    where T : VisualClip<T, TMeta>, new()
    where TMeta : class
{
    public new TMeta Meta => base.Meta;

    /// <summary>Sequence time since the start of the clip.</summary>
    public int TimeMs { get; private set; }

    /// <summary>Null if the view shows nothing.</summary>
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
