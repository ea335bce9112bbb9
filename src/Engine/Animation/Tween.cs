namespace Skirmish.Engine;

/// <summary>
/// Animates a value from its current state to a target, in scaled time. A tween stops without a callback when its target is
/// destroyed. Options are set with chained calls: <c>Tween.To(...).Ease(Ease.OutBack).Loops(2, yoyo: true).OnComplete(Close)</c>.
/// </summary>
public sealed class Tween
{
    private static readonly List<Tween> Running = [];

    private readonly EngineObject _target;
    private readonly float _seconds;
    private readonly Func<Action<float>> _begin;
    private readonly int _createdFrame = Clock.Frame;

    private Action<float>? _apply;
    private Action? _completed;
    private Ease _ease = Engine.Ease.OutQuad;
    private float _overshoot = 1.70158f;
    private int _loops = 1;
    private bool _yoyo;
    private float _time;

    static Tween() => Frame.Animate += UpdateAll;

    private Tween(EngineObject target, float seconds, Func<Action<float>> begin) =>
        (_target, _seconds, _begin) = (target, Math.Max(seconds, 1e-6f), begin);

    public bool Done { get; private set; }

    /// <summary>
    /// Calls <paramref name="begin"/> when the tween starts, after its delay. The function that it returns is then called in each
    /// frame with the progress.
    /// </summary>
    public static Tween Run(EngineObject target, float seconds, Func<Action<float>> begin)
    {
        var tween = new Tween(target, seconds, begin);
        Running.Add(tween);
        return tween;
    }

    public static Tween To(EngineObject target, Func<float> get, Action<float> set, float end, float seconds) =>
        Run(target, seconds, () =>
        {
            var start = get();
            return progress => set(float.Lerp(start, end, progress));
        });

    public static Tween To(EngineObject target, Func<int> get, Action<int> set, int end, float seconds) =>
        Run(target, seconds, () =>
        {
            var start = get();
            return progress => set((int)Math.Round(double.Lerp(start, end, progress)));
        });

    public static Tween To(EngineObject target, Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        Run(target, seconds, () =>
        {
            var start = get();
            return progress => set(Vector3.Lerp(start, end, progress));
        });

    public static Tween To(EngineObject target, Func<Color> get, Action<Color> set, Color end, float seconds) =>
        Run(target, seconds, () =>
        {
            var start = get();
            return progress => set(Color.Lerp(start, end, progress));
        });

    /// <summary>Stops all tweens of the target. Values keep their current state.</summary>
    public static void Kill(EngineObject target)
    {
        foreach (var tween in Running)
            tween.Done |= tween._target == target;
    }

    /// <summary>Stops the tween without calling <see cref="OnComplete"/>.</summary>
    public void Kill() => Done = true;

    public Tween Ease(Ease ease, float overshoot = 1.70158f)
    {
        (_ease, _overshoot) = (ease, overshoot);
        return this;
    }

    /// <summary>
    /// How often the tween runs. Infinite if negative. With <paramref name="yoyo"/>, every second run is backward.
    /// </summary>
    public Tween Loops(int count, bool yoyo = false)
    {
        (_loops, _yoyo) = (count, yoyo);
        return this;
    }

    public Tween Delay(float seconds)
    {
        _time = -seconds;
        return this;
    }

    public Tween OnComplete(Action action)
    {
        _completed += action;
        return this;
    }

    private static void UpdateAll()
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            Running[i].Update();
        Running.RemoveAll(static tween => tween.Done);
    }

    private void Update()
    {
        if (Done || !_target)
        {
            Done = true;
            return;
        }

        // The first frame shows the start value.
        if (_createdFrame != Clock.Frame)
            _time += Clock.DeltaTime;
        if (_time < 0)
            return;

        try
        {
            _apply ??= _begin();
            Advance();
        }
        catch (Exception e)
        {
            Done = true;
            Guard.Report(e, _target);
        }
    }

    private void Advance()
    {
        var ended = _loops >= 0 && _time >= _seconds * _loops;
        var loop = ended ? _loops - 1 : (int)(_time / _seconds);
        var progress = ended ? 1 : _time / _seconds - loop;
        _apply!(_ease.At(_yoyo && loop % 2 == 1 ? 1 - progress : progress, _overshoot));

        if (!ended || Done)
            return;
        Done = true;
        _completed?.Invoke();
    }
}
