namespace Skirmish.Content;

/// <summary>Computer players in a room have ids of their own kind. Neighbours, whom the computer plays too, are called like people.</summary>
public static class RobotId
{
    private const string Mark = "AI_";

    public static string At(uint seat) => $"{Mark}{seat}";

    public static bool Is(string id) => id.StartsWith(Mark, StringComparison.Ordinal);
}
