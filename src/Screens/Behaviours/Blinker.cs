namespace Skirmish.Screens;

/// <summary>
/// Makes a node and its children blink to attract attention. <typeparamref name="T"/> is the derived class itself.
/// </summary>
public abstract class Blinker<T> : Component where T : Blinker<T>, new()
{
    /// <summary>Duration of half a blink, in seconds.</summary>
    public float Interval = 0.1f;

    private float _phase;

    /// <summary>Blinks for <paramref name="duration"/> seconds, or until it is removed if that is 0.</summary>
    public static void AddBlink(SceneNode node, float interval, float duration)
    {
        var blinker = node.GetOrAdd<T>();
        blinker.Interval = interval;
        if (duration <= 0)
            return;

        blinker.CancelDelays();
        blinker.Delay(blinker.Remove, duration);
    }

    public static void RemoveBlink(SceneNode node) => DestroyNow(node.Get<T>());

    /// <param name="phase">Progress of the blink, from 0 to 2.</param>
    protected abstract void Show(float phase);

    protected override void OnEnable() => Show(_phase = 0);

    protected override void OnUpdate() => Show(_phase = (_phase + Clock.DeltaTime / Interval) % 2);

    protected override void OnDisable() => Show(0);

    private void Remove() => DestroyNow(this);
}
