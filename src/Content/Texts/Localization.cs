namespace Skirmish.Content;

/// <summary>
/// Reads the texts of the current language into <see cref="Texts"/>. The language also determines the data folder and the packaged
/// files, so this class must be initialized before all others that read them.
/// </summary>
[AutoCreateSingleton]
public sealed partial class Localization : Singleton<Localization>
{
    public const string DefaultLanguage = "English";

    private const string ResPath = "Localization";
    private const string ExtraTables = "Localization_Extra";

    private Dictionary<string, string> _textDict = [];

    public string CurrentLanguage
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            ReloadLanguage();
        }
    } = DefaultLanguage;

    public override void Initialize()
    {
        ResUtility.ResUpdateCallback += ReloadLanguage;
        ReloadLanguage();
    }

    public override void Uninitialize() => ResUtility.ResUpdateCallback -= ReloadLanguage;

    public void ReloadLanguage()
    {
        var texts = new Dictionary<string, string>();
        ReadTable(CurrentLanguage, texts);
        if (texts.TryGetValue(ExtraTables, out var extra))
        {
            foreach (var name in extra.Split(',', ';'))
                ReadTable($"{CurrentLanguage}_{name}", texts);
        }
        _textDict = texts;
        Texts.Fill(CurrentLanguage, texts);
    }

    /// <summary>The keys that contain the pattern, for tools that browse the texts.</summary>
    public IEnumerable<string> FilterKeys(string pattern) => _textDict.Keys.Where(key => key.Contains(pattern));

    /// <summary>
    /// Keys that contain the pattern in any letter case, each with the beginning of its text. Menus use the slashes for submenus.
    /// </summary>
    public IEnumerable<string> FilterKeyValues(string pattern) =>
        _textDict.Where(text => text.Key.Contains(pattern, StringComparison.OrdinalIgnoreCase))
            .Select(text => $"{text.Key.Replace('_', '/')}: {Utility.GetShortString(text.Value, 30)!.Replace('/', '|')}");

    private static void ReadTable(string name, Dictionary<string, string> texts) =>
        new ByteReader(ResUtility.ReadResourcesBytes($"{ResPath}/{name}")).ReadDictionary(texts);
}
