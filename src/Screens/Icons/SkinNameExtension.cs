namespace Skirmish.Screens;

/// <summary>The name of an outfit tells by its colour how fine it is.</summary>
public static class SkinNameExtension
{
    extension(GlobalConfig config)
    {
        public void SetSkinNameColor(Label? label, int quality)
        {
            if (!label)
                return;
            label.Color = config.GetSkinQualityColor(quality);
            if (label.SceneNode.Get<Outline>() is { } outline && outline)
                outline.Color = config.GetSkinQualityOutColor(quality);
        }
    }
}
