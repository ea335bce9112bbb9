namespace Skirmish.Battle;

/// <summary>A record with additional texts, which are translated together with the skill's name.</summary>
public interface ILocalizationMeta
{
    /// <summary>The suffixes of the text keys, and the original texts.</summary>
    IEnumerable<KeyValuePair<string, string>> GetLocalizationStrings();
}
