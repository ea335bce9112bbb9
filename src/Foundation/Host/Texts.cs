namespace Skirmish.Foundation;

/// <summary>The texts of the current language by key.</summary>
public static class Texts
{
    private static IReadOnlyDictionary<string, string> _texts = new Dictionary<string, string>();

    /// <summary>Raised after every <see cref="Fill"/>: labels ask again.</summary>
    public static event Action? Changed;

    public static string Language { get; private set; } = "English";

    /// <summary>The empty text when there is none under this key.</summary>
    public static string Get(string key) => _texts.GetValueOrDefault(key, "");

    /// <summary>
    /// The text with <c>{0}</c>, <c>{1}</c> and so on filled in. Of <c>{0} day|{0} days</c> the first part is for exactly one.
    /// </summary>
    public static string Get(string key, params ReadOnlySpan<object?> args)
    {
        var text = Get(key);
        if (text.IndexOf('|') is >= 0 and var end)
            text = args[0]?.ToString() == "1" ? text[..end] : text[(end + 1)..];
        return string.Format(text, args);
    }

    /// <summary>
    /// One text at random of those with this beginning and a number from 1 on. With "Count" in place of the number it says how
    /// many there are.
    /// </summary>
    public static string GetAny(string beginning)
    {
        _ = int.TryParse(Get($"{beginning}Count"), out var count);
        return Get($"{beginning}{Random.Shared.Next(count) + 1}");
    }

    public static void Fill(string language, IReadOnlyDictionary<string, string> texts)
    {
        Language = language;
        _texts = texts;
        Changed?.Invoke();
    }
}
