namespace Skirmish.Engine;

/// <summary>A component that is drawn by a canvas in the rectangle of its node. It can receive pointer events.</summary>
public abstract class Graphic : MaterialComponent
{
    public Color Color { get; set; } = Color.White;

    /// <summary>If false, pointer events pass through to what is behind it.</summary>
    public bool Touch { get; set; } = true;

    /// <summary>Draws the graphic in local coordinates. The brush has the graphic's color.</summary>
    protected abstract void Draw(in Brush brush, in Rect box);

    /// <summary>
    /// Draws the shape in a single color, enlarged by <paramref name="thicker"/> units. For shadows and outlines.
    /// </summary>
    protected virtual void DrawShadow(in Brush brush, in Rect box, float thicker) => Draw(brush, box.Grow(thicker));

    /// <summary>True if the graphic is not transparent at this position.</summary>
    /// <param name="position">Position from (0, 0) for the lower left corner to (1, 1).</param>
    protected virtual bool IsSolid(Vector2 position) => true;

    internal bool IsHit(Vector2 world)
    {
        if (!Touch || !SceneNode.Rectangle)
            return false;
        var (box, point) = (SceneNode.Rectangle.Rect, Vector2.Transform(world, SceneNode.ToLocal.Flat));
        return box.Contains(point) && IsSolid((point - box.Min) / box.Size);
    }

    internal void Draw(in View view, in ParentEffects effects)
    {
        var color = Color * effects.Tint;
        if (color.a <= 0 || !SceneNode.Rectangle)
            return;
        var (box, transform, material) = (SceneNode.Rectangle.Rect, SceneNode.ToWorld.Flat, ResolvedMaterial);
        var isPlain = true;
        foreach (var component in SceneNode.Components)
        {
            isPlain &= component is not (GraphicShaper or GraphicGradient);
            if (component is Shadow { IsOn: true } shadow)
                Draw(shadow, view, box, transform, material.Paint(shadow.Color with { a = shadow.Color.a * color.a }));
        }
        var graphicQuads = new Quads(view.Batch, view.Batch.Count, transform * view.ToPixels);
        Draw(view.At(transform, material.Paint(color)), box);
        if (isPlain)
            return;
        Reshape(graphicQuads, box);
        foreach (var component in SceneNode.Components)
        {
            if (component is GraphicGradient { IsOn: true } gradient)
                gradient.Paint(graphicQuads, material, effects.Tint, Color.a);
        }
    }

    private void Draw(Shadow shadow, in View view, in Rect box, in Matrix3x2 transform, Paint paint)
    {
        var moved = Matrix3x2.CreateTranslation(shadow.Offset) * transform;
        var quads = new Quads(view.Batch, view.Batch.Count, moved * view.ToPixels);
        DrawShadow(view.At(moved, paint), box, shadow.Width);
        Reshape(quads, box);
    }

    private void Reshape(in Quads quads, in Rect box)
    {
        foreach (var component in SceneNode.Components)
        {
            if (component is GraphicShaper { IsOn: true } shaper)
                shaper.Reshape(quads, box);
        }
    }
}
