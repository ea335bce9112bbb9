namespace Skirmish.Content;

/// <summary>
/// The IDs of robots, the computer players in a room. Neighbours have IDs of their own, although the computer plays them, too.
/// </summary>
public static class RobotId
{
    private const string Prefix = "AI_";

    public static string At(uint seat) => $"{Prefix}{seat}";

    public static bool Is(string id) => id.StartsWith(Prefix, StringComparison.Ordinal);
}
