namespace Skirmish.Foundation;

/// <summary>A line from a start in a direction of length 1.</summary>
public struct RayCastInput
{
    /// <summary>A rectangle that holds the start is not hit.</summary>
    public bool IgnoreStart;
    public Vector2d StartPos;
    public Vector2d Direction;
    public long MaxDistance;
}

public struct RayCastOutput
{
    /// <summary>From the start to the hit.</summary>
    public long Distance;
}
