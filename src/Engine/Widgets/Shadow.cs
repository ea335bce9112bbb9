namespace Skirmish.Engine;

/// <summary>Draws the graphic of its node once more behind it. A node may have several.</summary>
[AddedFor("Offset")]
public class Shadow : Component
{
    public Color Color { get; set; } = Theme.Shade;

    public Vector2 Offset { get; set; } = new(1, -1);

    /// <summary>How much thicker it is on every side.</summary>
    public float Width { get; set; }
}

/// <summary>A line around the graphic of its node.</summary>
public sealed class Outline : Shadow
{
    public Outline() => (Color, Offset, Width) = (Color.Black, default, 1.2f);
}
