namespace Skirmish.Screens;

/// <summary>Helpers that screens of every kind use.</summary>
public static partial class UIUtility
{
    /// <summary>Gives each image the picture that it has for this choice; those without one stay as they are.</summary>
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

    /// <summary>Every line and shadow around a text or picture.</summary>
    public static void SetOutlineColor(Component thing, Color color)
    {
        foreach (var effect in thing.SceneNode.Components.OfType<Shadow>())
            effect.Color = color;
    }

    /// <summary>Reads RRGGBB or RRGGBBAA, as tables have it. What is no colour is white.</summary>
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
