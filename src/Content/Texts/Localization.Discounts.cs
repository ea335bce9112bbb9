using System.Globalization;

namespace Skirmish.Content;

public sealed partial class Localization
{
    /// <summary>
    /// The label of a discount. <paramref name="dis"/> is the factor for the price: 0.8 means 20 % off. If <paramref name="br"/> is true,
    /// the words are on a line of their own. <paramref name="Size"/> is their font size; 0 for the default.
    /// </summary>
    public static string GetDiscountText(float dis, bool br, int Size)
    {
        return Texts.Language == "Chinese"
            ? $"{FormatNumber(dis * 10, "0.0")}{(br ? "\n" : "")}{InSize(Texts.Get("Mall_Discount"), Size)}"
            : $"{FormatNumber((1 - dis) * 100, "0.#")}{InSize(br ? "%\noff" : "% off", Size)}";
    }

    // Independent of the language of the machine.
    private static string FormatNumber(float value, string format) => value.ToString(format, CultureInfo.InvariantCulture);

    private static string InSize(string text, int size) => size == 0 ? text : $"<size={size}>{text}</size>";
}
