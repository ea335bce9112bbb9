namespace Skirmish.Screens;

/// <summary>General helpers for screens.</summary>
public static partial class UIUtility
{
    /// <summary>Sets the sprite of each image for this option. Images without one do not change.</summary>
    public static void SetOption(int optIdx, ImageSpriteOption[] options)
    {
        foreach (var option in options)
        {
            if (option.Image && optIdx < option.Options.Length)
                option.Image.Sprite = option.Options[optIdx];
        }
    }

    public static void SetOption(int optIdx, GraphicColorOption[] options)
    {
        foreach (var option in options)
        {
            if (option.Graphic && optIdx < option.Options.Length)
                option.Graphic.Color = option.Options[optIdx];
        }
    }

    public static void SetOption(int optIdx, GraphicEffectColorOption[] options)
    {
        foreach (var option in options)
        {
            if (option.Effect && optIdx < option.Options.Length)
                option.Effect.Color = option.Options[optIdx];
        }
    }

    /// <summary>Changes the color of all outlines and shadows of a text or image.</summary>
    public static void SetOutlineColor(Component graphic, Color color)
    {
        foreach (var effect in graphic.SceneNode.Components.OfType<Shadow>())
            effect.Color = color;
    }

    /// <summary>Parses RRGGBB or RRGGBBAA, the format used in tables. Returns white for invalid text.</summary>
    public static Color StringToColor(string colStr) => Color.TryParse("#" + colStr, out var color) ? color : Color.White;
}

[TemplatePart]
public sealed class ImageSpriteOption
{
    public Image Image;
    public Sprite[] Options = [];
}

[TemplatePart]
public sealed class GraphicColorOption
{
    public Graphic Graphic;
    public Color[] Options = [];
}

[TemplatePart]
public sealed class GraphicEffectColorOption
{
    public Shadow Effect;
    public Color[] Options = [];
}
