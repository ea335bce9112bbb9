namespace Skirmish.Battle;

/// <summary>A circle that a camp can see. Owned by its creator.</summary>
public sealed class CampViewFieldItem : LinkNode<CampViewFieldItem>
{
    /// <summary>If set, the circle follows this transform.</summary>
    public ComTransform2D? Trans;
    public int X;
    public int Y;

    /// <summary>In cells. If it is negative, nothing is visible.</summary>
    public int Radius;

    /// <summary>The values that are currently applied to the view field. -1 if none are.</summary>
    public int CurRadius = -1;
    public int CurX;
    public int CurY;
}
