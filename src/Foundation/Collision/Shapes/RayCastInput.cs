namespace Skirmish.Foundation;

/// <summary>A ray. The direction must be normalized.</summary>
public struct RayCastInput
{
    /// <summary>If true, rectangles that contain the start are not hit.</summary>
    public bool IgnoreStart;
    public Vector2d StartPos;
    public Vector2d Direction;
    public long MaxDistance;
}

public struct RayCastOutput
{
    /// <summary>Distance from the ray's start.</summary>
    public long Distance;
}
