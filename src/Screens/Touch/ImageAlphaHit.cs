namespace Skirmish.Screens;

/// <summary>Lets pointers through where a picture is translucent.</summary>
public sealed class ImageAlphaHit : Component
{
    /// <summary>What covers less can hardly be seen.</summary>
    public const float Usual = 0.1f;

    /// <summary>None: the one on its own node.</summary>
    [Optional] public Image? Img;
    public float ThresholdValue = Usual;

    protected override void OnCreate()
    {
        if ((Img ? Img : SceneNode.Get<Image>()) is { } image)
            image.HitAlpha = ThresholdValue;
    }
}
