namespace Skirmish.Engine;

/// <summary>
/// The layout of a rectangle, as written in templates. "left top 84 8 230 76" contains an edge for each axis, the distances from
/// these edges (or from the center, to the right and up), and the size. For an axis with "fill", the two numbers are margins.
/// "fill", "fill 4" and "fill 4 2 4 2" (left, top, right, bottom) fill both axes.
/// </summary>
internal readonly record struct RectPlacement(RectPlacement.Axis X, RectPlacement.Axis Y)
{
    public readonly record struct Axis(float Min, float Max, float Pivot, float Position, float? SizeDelta);

    public static RectPlacement Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var edges = words.TakeWhile(word => char.IsAsciiLetter(word[0])).ToArray();
        var n = Array.ConvertAll(words[edges.Length..], TemplateValue.Number);
        return (edges, n.Length) switch
        {
            (["fill"], 0) => Filling(0, 0, 0, 0),
            (["fill"], 1) => Filling(n[0], n[0], n[0], n[0]),
            (["fill"], 4) => Filling(n[0], n[1], n[2], n[3]),
            ([var x, var y], 0) => new(ParseX(x, 0, null), ParseY(y, 0, null)),
            ([var x, var y], 2) => new(ParseX(x, n[0], null), ParseY(y, n[1], null)),
            ([var x, var y], 4) => new(ParseX(x, n[0], n[2]), ParseY(y, n[1], n[3])),
            _ => throw new FormatException($"'{text}' is not a position"),
        };
    }

    /// <summary>Does not change a size that is not specified.</summary>
    public void Apply(Rectangle rectangle)
    {
        rectangle.AnchorMin = new(X.Min, Y.Min);
        rectangle.AnchorMax = new(X.Max, Y.Max);
        rectangle.Pivot = new(X.Pivot, Y.Pivot);
        rectangle.SizeDelta = new(X.SizeDelta ?? rectangle.SizeDelta.X, Y.SizeDelta ?? rectangle.SizeDelta.Y);
        rectangle.AnchoredPosition = new(X.Position, Y.Position);
    }

    private static RectPlacement Filling(float left, float top, float right, float bottom) => new(Fill(left, right), Fill(bottom, top));

    private static Axis ParseX(string edge, float inward, float? size) => edge switch
    {
        "left" => Low(inward, size),
        "center" => Middle(inward, size),
        "right" => High(inward, size),
        "fill" => Fill(inward, size ?? 0),
        _ => throw new FormatException($"'{edge}' is neither left, center, right nor fill"),
    };

    private static Axis ParseY(string edge, float inward, float? size) => edge switch
    {
        "top" => High(inward, size),
        "middle" => Middle(inward, size),
        "bottom" => Low(inward, size),
        "fill" => Fill(size ?? 0, inward),
        _ => throw new FormatException($"'{edge}' is neither top, middle, bottom nor fill"),
    };

    private static Axis Low(float inward, float? size) => new(0, 0, 0, inward, size);

    private static Axis Middle(float offset, float? size) => new(0.5f, 0.5f, 0.5f, offset, size);

    private static Axis High(float inward, float? size) => new(1, 1, 1, -inward, size);

    private static Axis Fill(float low, float high) => new(0, 1, 0.5f, (low - high) / 2, -low - high);
}
