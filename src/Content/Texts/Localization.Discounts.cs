namespace Skirmish.Content;

public sealed partial class Localization
{
    /// <summary>
    /// The label of a discount. <paramref name="dis"/> is what is left of the price: 0.8 for a fifth off. The words may stand
    /// in a line and in a size of their own.
    /// </summary>
    public static string GetDiscountText(float dis, bool br, int Size)
    {
        var lineBreak = br ? "\n" : "";
        return Texts.Language == "Chinese"
            ? $"{dis * 10:0.0}{lineBreak}{InSize(Texts.Get("Mall_Discount"), Size)}"
            : $"{(1 - dis) * 100:0.#}{InSize($"%{lineBreak}off", Size)}";
    }

    private static string InSize(string text, int size) => size == 0 ? text : $"<size={size}>{text}</size>";
}
