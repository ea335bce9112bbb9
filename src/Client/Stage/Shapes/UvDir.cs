namespace Skirmish.Client;

/// <summary>The side of a curved shape on which the upper edge of the texture is.</summary>
public enum UvDir
{
    Up,
    Down,
    Left,
    Right,
}

internal static class UvDirExt
{
    /// <param name="along">From 0 to 1, counterclockwise along the curve.</param>
    /// <param name="outward">From 0 to 1, away from the center.</param>
    public static Vector2 At(this UvDir dir, float along, float outward) => dir switch
    {
        UvDir.Down => new(along, 1 - outward),
        UvDir.Left => new(1 - outward, along),
        UvDir.Right => new(outward, along),
        _ => new(along, outward),
    };
}
