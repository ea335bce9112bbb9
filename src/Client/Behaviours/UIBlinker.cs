namespace Skirmish.Client;

/// <summary>Lets a part of a screen light up and pulse, so that it is noticed.</summary>
public sealed class UIBlinker : Component
{
    private const float Faintest = 0.5f;

    // For graphics without a material of their own.
    private static readonly Material Bright = MakeBright();

    /// <summary>Seconds to fade; it stays faint as long.</summary>
    public float Interval = 0.1f;

    private List<Graphic> _graphics = [];
    private float _ratio;

    /// <summary>For so many seconds, or until it is removed if that is 0.</summary>
    public static void AddBlink(SceneNode go, float interval, float duration)
    {
        var blinker = go.GetOrAdd<UIBlinker>();
        blinker.Interval = interval;
        if (duration <= 0)
            return;

        blinker.CancelDelays();
        blinker.Delay(blinker.Remove, duration);
    }

    public static void RemoveBlink(SceneNode go) => DestroyNow(go.Get<UIBlinker>());

    protected override void OnEnable()
    {
        _graphics = SceneNode.GetAllBelow<Graphic>(inactive: true);
        _graphics.RemoveAll(static graphic => graphic.SharedMaterial);
        foreach (var graphic in _graphics)
            graphic.SharedMaterial = Bright;
        Show(0);
    }

    protected override void OnUpdate() => Show((_ratio + Clock.Step / Interval) % 2);

    protected override void OnDisable()
    {
        foreach (var graphic in _graphics)
        {
            if (graphic && graphic.SharedMaterial == Bright)
                graphic.SharedMaterial = null;
        }
        _graphics = [];
        Show(0);
    }

    private void Show(float ratio)
    {
        _ratio = ratio;
        if (SceneNode.Get<CanvasGroup>() is { } group)
            group.Alpha = float.Lerp(1, Faintest, Math.Min(ratio, 1));
    }

    private void Remove() => DestroyNow(this);

    private static Material MakeBright()
    {
        var material = new Material("UI/ColorBlend");
        material.Values.SetColor("_BlendColor", Color.White with { a = 0.3f });
        return material;
    }
}
