namespace Skirmish.Engine;

/// <summary>Something that the canvas above draws into its node's rectangle, and that pointers can touch.</summary>
public abstract class Graphic : Painted
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Whether it stops pointers; otherwise they reach what lies behind it.</summary>
    public bool Touch { get; set; } = true;

    /// <summary>The rectangle's own coordinates, with the brush in the graphic's colour.</summary>
    protected abstract void Draw(in Brush brush, in Rect box);

    /// <summary>The same shape in the brush's colour alone, thicker by so many units.</summary>
    protected virtual void DrawShadow(in Brush brush, in Rect box, float thicker) => Draw(brush, box.Grow(thicker));

    /// <summary>Whether a pointer in the rectangle meets anything there.</summary>
    /// <param name="share">From (0, 0), the rectangle's lower left corner, to (1, 1).</param>
    protected virtual bool IsSolid(Vector2 share) => true;

    internal bool IsHit(Vector2 world)
    {
        if (!Touch || !SceneNode.Rectangle)
            return false;
        var (box, point) = (SceneNode.Rectangle.Rect, Vector2.Transform(world, SceneNode.ToLocal.Flat));
        return box.Contains(point) && IsSolid((point - box.Min) / box.Size);
    }

    internal void Draw(in View view, in Veil veil)
    {
        var color = Color * veil.Tint;
        if (color.a <= 0 || !SceneNode.Rectangle)
            return;
        var (box, place, look) = (SceneNode.Rectangle.Rect, SceneNode.ToWorld.Flat, Look);
        var isPlain = true;
        foreach (var component in SceneNode.Components)
        {
            isPlain &= component is not (GraphicShaper or GraphicGradient);
            if (component is Shadow { IsOn: true } shadow)
                Draw(shadow, view, box, place, look.Paint(shadow.Color with { a = shadow.Color.a * color.a }));
        }
        var own = new Quads(view.Batch, view.Batch.Count, place * view.ToPixels);
        Draw(view.At(place, look.Paint(color)), box);
        if (isPlain)
            return;
        Reshape(own, box);
        foreach (var component in SceneNode.Components)
        {
            if (component is GraphicGradient { IsOn: true } gradient)
                gradient.Paint(own, look, veil.Tint, Color.a);
        }
    }

    private void Draw(Shadow shadow, in View view, in Rect box, in Matrix3x2 place, Paint paint)
    {
        var moved = Matrix3x2.CreateTranslation(shadow.Offset) * place;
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
