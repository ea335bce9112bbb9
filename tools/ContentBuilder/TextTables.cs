using System.Text;

namespace Skirmish.ContentBuilder;

/// <summary>The texts by language and key, from <c>texts/English.txt</c> and what <c>texts/English_Skill.txt</c> adds.</summary>
public sealed class TextTables
{
    private readonly SortedDictionary<string, Dictionary<string, string>> _languages = new(StringComparer.Ordinal);

    public IEnumerable<string> Languages => _languages.Keys;

    /// <summary>The keys that the file has.</summary>
    public IEnumerable<string> Add(SourceFile file)
    {
        var language = file.Key.Split('_')[0];
        if (!_languages.TryGetValue(language, out var texts))
            _languages[language] = texts = [];
        new ByteReader(Encoding.UTF8.GetBytes(file.ReadText())).ReadDictionary(texts);
        return texts.Keys;
    }

    public string? Find(string language, string key) => _languages[language].GetValueOrDefault(key);
}
