namespace Skirmish.Content;

/// <summary>What one says in town about this and that.</summary>
[AutoCreateSingleton]
[ResourceConfig("global/TownTalk.bin")]
public sealed class TownTalk : ResMetaSingleton<TownTalk>
{
    /// <summary>The first one that somebody speaks of counts.</summary>
    public TalkTopic[] Topics = [];

    /// <summary>About everything else.</summary>
    public string[] Answers = [];

    /// <summary>In them, {name} is whoever asked, and {fighter} is whom the neighbour likes to play.</summary>
    public IReadOnlyList<string> FindAnswers(string heard)
    {
        var words = string.Concat(heard.ToLowerInvariant().Select(sign => sign switch
        {
            '?' => " ? ",
            '\'' => "",
            _ => char.IsLetterOrDigit(sign) ? $"{sign}" : " ",
        }));
        var spoken = $" {string.Join(' ', words.Split(' ', StringSplitOptions.RemoveEmptyEntries))} ";
        return Array.Find(Topics, topic => topic.Words.Any(word => spoken.Contains($" {word} ", StringComparison.Ordinal)))?.Answers ?? Answers;
    }
}

public sealed class TalkTopic
{
    /// <summary>Small letters and no apostrophes; a question mark is a word of its own.</summary>
    public string[] Words = [];
    public string[] Answers = [];
}
