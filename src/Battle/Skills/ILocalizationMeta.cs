namespace Skirmish.Battle;

/// <summary>A record with texts of its own, which are translated along with the name of the skill.</summary>
public interface ILocalizationMeta
{
    /// <summary>The ends of their keys, and the texts as they were written.</summary>
    IEnumerable<KeyValuePair<string, string>> GetLocalizationStrings();
}
