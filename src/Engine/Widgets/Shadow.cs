namespace Skirmish.Engine;

/// <summary>Draws the node's graphic a second time behind it, as a shadow. A node can have several.</summary>
[AddedFor("Offset")]
public class Shadow : Component
{
    public Color Color { get; set; } = Theme.Shade;

    public Vector2 Offset { get; set; } = new(1, -1);

    /// <summary>Additional width on each side.</summary>
    public float Width { get; set; }
}

/// <summary>An outline around the node's graphic.</summary>
public sealed class Outline : Shadow
{
    public Outline() => (Color, Offset, Width) = (Color.Black, default, 1.2f);
}
