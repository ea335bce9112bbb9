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
    /// In the answers, {name} stands for the player who wrote the message, and {fighter} for the fighter that the neighbour usually
    /// plays.
    /// </summary>
    public IReadOnlyList<string> FindAnswers(string message)
    {
        var words = string.Concat(message.ToLowerInvariant().Select(sign => sign switch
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
    /// <summary>In lower case and without apostrophes. A question mark is a word of its own.</summary>
    public string[] Words = [];
    public string[] Answers = [];
}
