namespace Skirmish.Engine;

/// <summary>Changes the vertices of the node's graphic, including its shadows.</summary>
public abstract class GraphicShaper : Component
{
    /// <param name="box">The node's rectangle.</param>
    internal abstract void Reshape(in Quads quads, in Rect box);

    private protected static void Move(in Quads quads, Func<Vector2, Vector2> transform)
    {
        for (var quad = 0; quad < quads.Count; quad++)
        {
            for (var corner = 0; corner < 4; corner++)
                quads[quad, corner] = transform(quads[quad, corner]);
        }
    }
}

/// <summary>Scales a graphic around its center, without changing the node's rectangle.</summary>
public sealed class GraphicScaler : GraphicShaper
{
    public float Scale = 1;

    internal override void Reshape(in Quads quads, in Rect box)
    {
        var (scale, center) = (Scale, box.Center);
        Move(quads, position => center + (position - center) * scale);
    }
}

/// <summary>Distorts a graphic by moving the corners of its rectangle.</summary>
public sealed class UITwist : GraphicShaper
{
    /// <summary>If true, the corners are those of the parent's rectangle.</summary>
    public bool UseParentRect;

    // Offset of each corner.
    public Vector2 LeftBottom;
    public Vector2 LeftTop;
    public Vector2 RightBottom;
    public Vector2 RightTop;

    internal override void Reshape(in Quads quads, in Rect box)
    {
        var area = box;
        if (UseParentRect && SceneNode.Parent && SceneNode.Parent.Rectangle)
        {
            var (parentRect, offset) = (SceneNode.Parent.Rectangle.Rect, SceneNode.LocalPosition);
            area = parentRect with { x = parentRect.x - offset.X, y = parentRect.y - offset.Y };
        }
        Move(quads, position =>
        {
            var fraction = Vector2.Clamp((position - area.Min) / area.Size, Vector2.Zero, Vector2.One);
            var bottom = Vector2.Lerp(area.Min + LeftBottom, new Vector2(area.Max.X, area.y) + RightBottom, fraction.X);
            var top = Vector2.Lerp(new Vector2(area.x, area.Max.Y) + LeftTop, area.Max + RightTop, fraction.X);
            return Vector2.Lerp(bottom, top, fraction.Y);
        });
    }
}

/// <summary>Changes the size and the vertical position of each character along a text.</summary>
public sealed class UITextTransform : GraphicShaper
{
    public AnimationCurve ScaleCurve = new(new(0, 1), new(1, 1));

    /// <summary>As a factor of the font size.</summary>
    public AnimationCurve YCurve = new(new(0, 0), new(1, 0));

    /// <summary>Additional space between characters.</summary>
    public float ExtraSpace;

    internal override void Reshape(in Quads quads, in Rect box)
    {
        if (quads.Count == 0 || SceneNode.Get<Label>() is not { } text)
            return;

        // The text stays centered.
        var x = -(quads.Count - 1) * ExtraSpace / 2;
        for (var i = 0; i < quads.Count; i++)
            x -= Growth(quads, i) / 2;
        for (var i = 0; i < quads.Count; i++)
        {
            var (scale, growth) = (ScaleCurve.Evaluate(ProgressOf(quads, i)), Growth(quads, i));
            var center = (quads[i, 0] + quads[i, 2]) / 2;
            var newCenter = center + new Vector2(x + growth / 2, YCurve.Evaluate(ProgressOf(quads, i)) * text.Font);
            for (var corner = 0; corner < 4; corner++)
                quads[i, corner] = newCenter + (quads[i, corner] - center) * scale;
            x += growth + ExtraSpace;
        }
    }

    private static float ProgressOf(in Quads quads, int character) => (character + 0.5f) / quads.Count;

    private float Growth(in Quads quads, int character) =>
        (ScaleCurve.Evaluate(ProgressOf(quads, character)) - 1) * (quads[character, 3].X - quads[character, 0].X);
}
