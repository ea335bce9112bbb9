namespace Skirmish.Engine;

/// <summary>Widths of the four edges, for paddings and borders. In templates, either one number, or four in this order.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }

    public Vector2 Size => new(Left + Right, Top + Bottom);
}
