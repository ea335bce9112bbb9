using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;

namespace Skirmish.Foundation;

public static partial class Utility
{
    // A battle's worth of numbers: it need not wait until the table has grown.
    private static readonly ConcurrentDictionary<long, string> Decimals = new(concurrencyLevel: 1, capacity: 4000);

    private static readonly (int Value, string Sign)[] RomanNumerals =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"),
        (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>A number's text, made once for each number: for counters that are shown anew in every frame.</summary>
    public static string ToCachedString(long value) => Decimals.GetOrAdd(value, static number => number.ToString());

    /// <summary>At most <paramref name="cnt"/> characters, the last one "…" where the text is longer.</summary>
    public static string? GetShortString(string? str, int cnt) =>
        str is null || cnt >= str.Length ? str : str[..(cnt - 1)] + "…";

    /// <summary>Empty below 1.</summary>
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

    /// <summary>Splits a level beyond 100 into a grade and the level within it, 1 to 100.</summary>
    public static (uint Grade, uint Level) GetDengJieLv(int lv) =>
        lv <= 100 ? (0, (uint)lv) : ((uint)(lv - 1) / 100, (uint)(lv - 1) % 100 + 1);

    /// <summary>A JSON object of names and values that follow each other in turn.</summary>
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
