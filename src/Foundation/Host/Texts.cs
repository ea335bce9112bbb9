namespace Skirmish.Foundation;

/// <summary>Localized texts by key.</summary>
public static class Texts
{
    private static IReadOnlyDictionary<string, string> _texts = new Dictionary<string, string>();

    /// <summary>Raised after <see cref="Fill"/>, so that labels update their texts.</summary>
    public static event Action? Changed;

    public static string Language { get; private set; } = "English";

    /// <summary>Returns an empty string if the key does not exist.</summary>
    public static string Get(string key) => _texts.GetValueOrDefault(key, "");

    /// <summary>
    /// Formats a text with <c>{0}</c>, <c>{1}</c> and so on. In <c>{0} day|{0} days</c>, the first part is the singular.
    /// </summary>
    public static string Get(string key, params ReadOnlySpan<object?> args)
    {
        var text = Get(key);
        if (text.IndexOf('|') is >= 0 and var end)
            text = args[0]?.ToString() == "1" ? text[..end] : text[(end + 1)..];
        return string.Format(text, args);
    }

    /// <summary>
    /// Returns a random text whose key starts with the prefix and ends with a number from 1. The text with the suffix "Count"
    /// contains the number of texts.
    /// </summary>
    public static string GetRandom(string prefix)
    {
        _ = int.TryParse(Get($"{prefix}Count"), out var count);
        return Get($"{prefix}{Random.Shared.Next(count) + 1}");
    }

    public static void Fill(string language, IReadOnlyDictionary<string, string> texts)
    {
        Language = language;
        _texts = texts;
        Changed?.Invoke();
    }
}
