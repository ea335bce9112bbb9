namespace Skirmish.Screens;

/// <summary>Shows the quality of an outfit by the color of its name.</summary>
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
