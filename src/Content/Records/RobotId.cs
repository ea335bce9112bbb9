namespace Skirmish.Content;

/// <summary>
/// The IDs of the bots that players add to a custom room. Neighbours, who are also controlled by bots, have IDs of their own.
/// </summary>
public static class RobotId
{
    /// <summary>The portrait of all these bots.</summary>
    public const uint Portrait = 10000;

    private const string Prefix = "AI_";

    public static string At(uint seat) => $"{Prefix}{seat}";

    public static bool Is(string id) => id.StartsWith(Prefix, StringComparison.Ordinal);
}
