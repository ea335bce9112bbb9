namespace Skirmish.Content;

/// <summary>What neighbours answer in a chat.</summary>
[AutoCreateSingleton]
[ResourceConfig("global/TownTalk.bin")]
public sealed class TownTalk : ResMetaSingleton<TownTalk>
{
    /// <summary>The first topic that occurs in the message is used.</summary>
    public TalkTopic[] Topics = [];

    /// <summary>Used if no topic occurs in the message.</summary>
    public string[] Answers = [];

    /// <summary>
    /// Returns the possible answers to a message. In them, {name} stands for the player who wrote the message, and {fighter} for the
    /// fighter that the neighbour usually plays.
    /// </summary>
    public IReadOnlyList<string> FindAnswers(string message)
    {
        var words = string.Concat(message.ToLowerInvariant().Select(character => character switch
        {
            '?' => " ? ",
            '\'' => "",
            _ => char.IsLetterOrDigit(character) ? $"{character}" : " ",
        }));
        var normalized = $" {string.Join(' ', words.Split(' ', StringSplitOptions.RemoveEmptyEntries))} ";
        var topic = Array.Find(Topics, topic => topic.Words.Any(word => normalized.Contains($" {word} ", StringComparison.Ordinal)));
        return topic?.Answers ?? Answers;
    }
}

public sealed class TalkTopic
{
    /// <summary>In lower case and without apostrophes. A question mark is a word of its own.</summary>
    public string[] Words = [];
    public string[] Answers = [];
}
