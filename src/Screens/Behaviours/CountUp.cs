namespace Skirmish.Screens;

/// <summary>Animates a number in a label, which is on the same node or below it.</summary>
public sealed class CountUp : Component
{
    // Minimum number of seconds between two tick sounds.
    private const double TickInterval = 0.07;

    /// <summary>Duration of the animation in seconds.</summary>
    public float Time = 0.8f;

    /// <summary>Text with {0} as a placeholder for the number.</summary>
    public string Format = "{0}";

    /// <summary>Sound while the number changes. None if empty.</summary>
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
            _run = Tween.Run(this, Time, () => progress => Tick(from + (long)((to - from) * (double)progress)));
    }

    /// <summary>Skips to the end of the animation.</summary>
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
        if (AudioName == "" || Clock.Time - _lastTick < TickInterval)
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
