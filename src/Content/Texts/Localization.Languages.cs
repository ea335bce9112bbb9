namespace Skirmish.Content;

// Operating systems identify their language by a number, see Device.LanguageCode.
public sealed partial class Localization
{
    private const int Chinese = 6;

    private static readonly Dictionary<int, string> SupportLanguages = new()
    {
        [Chinese] = "Chinese",
        [40] = "Chinese",
        [41] = "Chinese",
        [22] = "Japanese",
    };

    private int _curLanguageType;

    public static int GetCanUseLanguage(int code) => SupportLanguages.ContainsKey(code) ? code : Chinese;

    public static string GetLanguage(int code) => SupportLanguages.GetValueOrDefault(code, DefaultLanguage);

    /// <summary>Returns false if this number was already selected, or is not a language of the game.</summary>
    public bool SetLanguage(int code)
    {
        if (code == _curLanguageType || !SupportLanguages.TryGetValue(code, out var language))
            return false;

        _curLanguageType = code;
        CurrentLanguage = language;
        return true;
    }
}
