namespace Skirmish.Screens;

/// <summary>The text beside it, or on it, is a number that runs to where it belongs.</summary>
public sealed class CountUp : Component
{
    // Ticks that follow each other faster are one noise.
    private const double TickPause = 0.07;

    /// <summary>For how long it runs.</summary>
    public float Time = 0.8f;

    /// <summary>With {0} for the number.</summary>
    public string Format = "{0}";

    /// <summary>Ticks as long as it runs; none if empty.</summary>
    public string AudioName = "AbRes/Audio/UI/ui_collect_num";

    private Tween? _run;
    private long _shown;
    private long _end;
    private double _lastTick;

    public bool IsRunning => _run is { Done: false };

    public void Run(long from, long to)
    {
        _run?.Kill();
        _end = to;
        Show(from);
        if (from != to)
            _run = Tween.Run(this, Time, () => part => Tick(from + (long)((to - from) * (double)part)));
    }

    /// <summary>Shows at once where it ends.</summary>
    public void Finish()
    {
        if (!IsRunning)
            return;
        _run!.Kill();
        Show(_end);
    }

    private void Tick(long value)
    {
        if (value == _shown)
            return;
        Show(value);
        if (AudioName == "" || Clock.Time - _lastTick < TickPause)
            return;
        _lastTick = Clock.Time;
        AudioManager.Instance.PlaySound(AudioName);
    }

    private void Show(long value)
    {
        _shown = value;
        SceneNode.GetBelow<Label>()!.Text = string.Format(Format, Util.NumberToString(value));
    }
}
