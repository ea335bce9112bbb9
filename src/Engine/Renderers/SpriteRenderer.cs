namespace Skirmish.Engine;

/// <summary>How a sprite fills a given size.</summary>
public enum SpriteMode { Simple, Sliced, Tiled, Filled }

/// <summary>Draws a sprite at its node.</summary>
[Element("Sprite")]
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }

    public Color Color { get; set; } = Color.White;

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    public SpriteMode Mode { get; set; }

    /// <summary>In units of the scene. If it is 0, the sprite's own size.</summary>
    public Vector2 Size { get; set; }

    public FillMethod FillMethod { get; set; }

    /// <summary>The visible fraction of a filled sprite, from 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    /// <summary>Reverses the fill direction.</summary>
    public bool FillBack { get; set; }

    /// <summary>Start angle of a radial fill, in degrees counterclockwise from the right.</summary>
    public float FillStart { get; set; }

    protected override Rect LocalBounds => Box.Transform(Flip);

    private Matrix3x2 Flip => Matrix3x2.CreateScale(FlipX ? -1 : 1, FlipY ? -1 : 1);

    private Rect Box
    {
        get
        {
            if (!Sprite)
                return default;
            if (Size == default)
                return Sprite.Bounds;
            var corner = -Sprite.Pivot * Size;
            return new(corner.X, corner.Y, Size.X, Size.Y);
        }
    }

    internal override void Draw(in View view)
    {
        if (!Sprite || Color.a <= 0)
            return;
        var material = ResolvedMaterial;
        view.Clip(material.ClipArea(SceneNode.ToWorld.Flat));
        Draw(view, material, material.Paint(Color));
        if (material.Brightness > 1)
            Draw(view, material, material.Highlight(Color));
        view.Clip(null);
    }

    private void Draw(in View view, in ResolvedMaterial material, Paint paint)
    {
        var brush = view.At(FlipX || FlipY ? Flip * SceneNode.ToWorld.Flat : SceneNode.ToWorld.Flat, paint);
        var box = Box;
        var sprite = Sprite!;
        if (material.Circle)
            brush.Circle(sprite, box);
        else if (Mode == SpriteMode.Sliced)
            brush.Sliced(sprite, box, sprite.PixelsPerUnit);
        else if (Mode == SpriteMode.Tiled)
            brush.Tiled(sprite, box, sprite.Bounds.Size);
        else if (Mode == SpriteMode.Filled)
            brush.Filled(sprite, box, FillMethod, Fill, FillBack, FillStart);
        else
            brush.Sprite(sprite, box);
    }
}
