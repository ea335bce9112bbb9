namespace Skirmish.Client;

/// <summary>Where the upper edge of the texture lies on a curved shape.</summary>
public enum UvDir
{
    Up,
    Down,
    Left,
    Right,
}

internal static class UvDirExt
{
    /// <param name="along">From 0 to 1 counter-clockwise along the curve.</param>
    /// <param name="outward">From 0 to 1 away from the middle.</param>
    public static Vector2 At(this UvDir dir, float along, float outward) => dir switch
    {
        UvDir.Down => new(along, 1 - outward),
        UvDir.Left => new(1 - outward, along),
        UvDir.Right => new(outward, along),
        _ => new(along, outward),
    };
}
