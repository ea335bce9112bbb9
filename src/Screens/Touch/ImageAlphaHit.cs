namespace Skirmish.Screens;

/// <summary>Lets pointer events pass through the transparent parts of an image.</summary>
public sealed class ImageAlphaHit : Component
{
    /// <summary>The default threshold. Parts with a lower alpha are hardly visible.</summary>
    public const float DefaultThreshold = 0.1f;

    /// <summary>If null, the image on its own node.</summary>
    [Optional] public Image? Img;
    public float ThresholdValue = DefaultThreshold;

    protected override void OnCreate()
    {
        if ((Img ? Img : SceneNode.Get<Image>()) is { } image)
            image.HitAlpha = ThresholdValue;
    }
}
