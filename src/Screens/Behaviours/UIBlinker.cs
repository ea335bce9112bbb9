namespace Skirmish.Screens;

/// <summary>Makes a node in a screen blink: it is brighter, fades out to half its opacity, stays like that, and reappears.</summary>
public sealed class UIBlinker : Blinker<UIBlinker>
{
    private const float MinAlpha = 0.5f;

    // Applied to graphics without their own material.
    private static readonly Material Bright = MakeBright();

    private List<Graphic> _graphics = [];

    protected override void OnEnable()
    {
        _graphics = SceneNode.GetAllBelow<Graphic>(inactive: true);
        _graphics.RemoveAll(static graphic => graphic.SharedMaterial);
        foreach (var graphic in _graphics)
            graphic.SharedMaterial = Bright;
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        foreach (var graphic in _graphics)
        {
            if (graphic && graphic.SharedMaterial == Bright)
                graphic.SharedMaterial = null;
        }
        _graphics = [];
        base.OnDisable();
    }

    protected override void Show(float phase)
    {
        if (SceneNode.Get<CanvasGroup>() is { } group)
            group.Alpha = float.Lerp(1, MinAlpha, Math.Min(phase, 1));
    }

    private static Material MakeBright()
    {
        var material = new Material("UI/ColorBlend");
        material.Values.SetColor("_BlendColor", Color.White with { a = 0.3f });
        return material;
    }
}
