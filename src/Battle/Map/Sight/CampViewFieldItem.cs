namespace Skirmish.Battle;

/// <summary>A source of vision. Whoever made it keeps it.</summary>
public sealed class CampViewFieldItem : LinkNode<CampViewFieldItem>
{
    /// <summary>Followed when it is set.</summary>
    public ComTransform2D? Trans;
    public int X;
    public int Y;

    /// <summary>In cells; below 0 sees nothing.</summary>
    public int Radius;

    /// <summary>What is applied to the field at present; -1 for nothing.</summary>
    public int CurRadius = -1;
    public int CurX;
    public int CurY;
}
