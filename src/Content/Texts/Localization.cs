namespace Skirmish.Content;

/// <summary>
/// Reads the texts of the current language and hands them to <see cref="Texts"/>. The language also decides which data folder
/// and which packaged files are read, so this comes first of all that read them.
/// </summary>
[AutoCreateSingleton]
public sealed partial class Localization : Singleton<Localization>
{
    public const string DefaultLanguage = "English";

    private const string ResPath = "Localization";
    private const string ExtraTables = "Localization_Extra";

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
        Texts.Fill(CurrentLanguage, texts);
    }

    private static void ReadTable(string name, Dictionary<string, string> texts) =>
        new ByteReader(ResUtility.ReadResourcesBytes($"{ResPath}/{name}")).ReadDictionary(texts);
}
