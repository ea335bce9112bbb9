namespace Skirmish.Engine;

public enum Fit { None, Width, Height, Both }

/// <summary>Resizes the node's rectangle to fit its content, such as a text, an image or a row.</summary>
[AddedFor("Fit")]
public sealed class ContentSize : Component
{
    public Fit Fit { get; set; } = Fit.Both;

    internal bool IncludesAxis(bool height) => Fit == Fit.Both || Fit == (height ? Fit.Height : Fit.Width);

    internal void Apply()
    {
        if (SceneNode.Rectangle is not { } rectangle || SceneNode.Get<ISized>() is not { } content)
            return;
        var size = rectangle.Size;
        var preferred = content.PreferredSize(IncludesAxis(height: false) ? 0 : size.X);
        if (IncludesAxis(height: false))
            size.X = preferred.X;
        if (IncludesAxis(height: true))
            size.Y = preferred.Y;
        if (Vector2.DistanceSquared(size, rectangle.Size) > 1e-4f)
            rectangle.Resize(size);
    }
}
