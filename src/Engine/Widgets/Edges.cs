namespace Skirmish.Engine;

/// <summary>What stays free inside the edges of something. Templates write one number, or four in this order.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }

    public Vector2 Size => new(Left + Right, Top + Bottom);
}
