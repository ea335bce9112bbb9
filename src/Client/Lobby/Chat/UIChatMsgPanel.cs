namespace Skirmish.Client;

/// <summary>A conversation: what the player said at the right, what others said at the left, and the time where there was a pause.</summary>
public sealed class UIChatMsgPanel : Component
{
    private const long Pause = 5 * TimeSpan.TicksPerMinute;

    public MeasuredList List;

    /// <param name="timed">The lines know the date at which they were said.</param>
    public void Show(IEnumerable<ChatMsgItem> lines, bool timed) =>
        List.Fill(timed ? WithPauses(lines) : lines.Select(line => (line, 0L)),
            (UIChatMsgItem row, (ChatMsgItem Line, long Time) entry) => row.Show(entry.Line, entry.Time));

    private static IEnumerable<(ChatMsgItem Line, long Time)> WithPauses(IEnumerable<ChatMsgItem> lines)
    {
        var last = 0L;
        foreach (var line in lines)
        {
            yield return (line, line.Time - last > Pause ? line.Time : 0);
            last = line.Time;
        }
    }
}
