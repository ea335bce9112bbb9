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

    /// <summary>The text with <c>{0}</c>, <c>{1}</c> and so on filled in.</summary>
    public static string Get(string key, params ReadOnlySpan<object?> args) => string.Format(Get(key), args);

    public static void Fill(string language, IReadOnlyDictionary<string, string> texts)
    {
        Language = language;
        _texts = texts;
        Changed?.Invoke();
    }
}
