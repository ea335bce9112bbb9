using System.Globalization;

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
            ? $"{Number(dis * 10, "0.0")}{lineBreak}{InSize(Texts.Get("Mall_Discount"), Size)}"
            : $"{Number((1 - dis) * 100, "0.#")}{InSize($"%{lineBreak}off", Size)}";
    }

    // In the game's language, whatever the machine's is.
    private static string Number(float value, string format) => value.ToString(format, CultureInfo.InvariantCulture);

    private static string InSize(string text, int size) => size == 0 ? text : $"<size={size}>{text}</size>";
}
