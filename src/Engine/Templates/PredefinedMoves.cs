namespace Skirmish.Engine;

/// <summary>Predefined animations for clips in templates.</summary>
internal static class PredefinedMoves
{
    // Converts the units of screens to those of the game world.
    private const float WorldUnit = 0.02f;

    // Easing: fast at the start.
    private static readonly float[] FastStart = [1, 0.42f, 0.14f, 0.03f, 0];

    /// <summary>
    /// Creates an animation by its name: "none", "fade", "fade out", "pop", "shake", or "from", "glide from" or "to" with an edge.
    /// </summary>
    public static Track[] Make(string move, SceneNode node, float seconds) => move.Split(' ') switch
    {
        ["none"] => [],
        ["fade"] => [CreateTrack(node, "Alpha", seconds, Vector4.Zero, Vector4.One)],
        ["fade", "out"] => [CreateTrack(node, "Alpha", seconds, Vector4.One, Vector4.Zero)],
        ["pop"] => [CreateTrack(node, "Grow", seconds, new(0.6f), new(1.08f), Vector4.One)],
        ["shake"] => [CreateTrack(node, "Shift", seconds, [.. new[] { 0f, 6, -5, 3, -2, 0 }.Select(x => HorizontalOffset(node, x))])],
        ["from", var edge] => [CreateTrack(node, "Out", seconds, OffsetTo(edge), default)],
        ["glide", "from", var edge] => [CreateTrack(node, "Out", seconds, [.. FastStart.Select(factor => OffsetTo(edge) * factor)])],
        ["to", var edge] => [CreateTrack(node, "Out", seconds, default, OffsetTo(edge))],
        _ => throw new FormatException($"there is no move '{move}'"),
    };

    private static Vector4 HorizontalOffset(SceneNode node, float distance) =>
        new(node.Rectangle ? distance : distance * WorldUnit, 0, 0, 0);

    private static Vector4 OffsetTo(string edge) => edge switch
    {
        "left" => new(-1, 0, 0, 0),
        "right" => new(1, 0, 0, 0),
        "top" => new(0, 1, 0, 0),
        "bottom" => new(0, -1, 0, 0),
        _ => throw new FormatException($"'{edge}' is no edge"),
    };

    private static Track CreateTrack(SceneNode node, string field, float seconds, params Vector4[] values) => new()
    {
        Node = node,
        Field = field,
        Times = [.. values.Select((_, i) => seconds * i / (values.Length - 1))],
        Values = values,
    };
}
