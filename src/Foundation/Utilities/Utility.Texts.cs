using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;

namespace Skirmish.Foundation;

public static partial class Utility
{
    // Large enough for a battle, because growing the table takes time.
    private static readonly ConcurrentDictionary<long, string> Decimals = new(concurrencyLevel: 1, capacity: 4000);

    private static readonly (int Value, string Sign)[] RomanNumerals =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"),
        (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>
    /// Converts a number to text without allocating the same text again. For counters that are updated in every frame.
    /// </summary>
    public static string ToCachedString(long value) => Decimals.GetOrAdd(value, static number => number.ToString());

    /// <summary>Shortens the text to <paramref name="cnt"/> characters. A shortened text ends with "…".</summary>
    public static string? GetShortString(string? str, int cnt) =>
        str is null || cnt >= str.Length ? str : str[..(cnt - 1)] + "…";

    /// <summary>Returns an empty string for numbers below 1.</summary>
    public static string ToRoman(int num)
    {
        var text = new StringBuilder();
        foreach (var (value, sign) in RomanNumerals)
        {
            for (; num >= value; num -= value)
                text.Append(sign);
        }
        return text.ToString();
    }

    /// <summary>Splits a level above 100 into a grade and a level from 1 to 100.</summary>
    public static (uint Grade, uint Level) GetDengJieLv(int lv) =>
        lv <= 100 ? (0, (uint)lv) : ((uint)(lv - 1) / 100, (uint)(lv - 1) % 100 + 1);

    /// <summary>Creates a JSON object from alternating names and values.</summary>
    public static string KeyValueToJson(params object?[] datas)
    {
        var members = new Dictionary<string, object?>();
        for (var i = 0; i + 1 < datas.Length; i += 2)
        {
            var value = datas[i + 1];
            members[$"{datas[i]}"] = value is int or uint or long or ulong or double or decimal or bool ? value : $"{value}";
        }
        return JsonSerializer.Serialize(members);
    }
}
