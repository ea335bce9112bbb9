namespace Skirmish.Lobby;

/// <summary>A news entry from the server.</summary>
/// <param name="Tag">The label in the corner.</param>
/// <param name="TagType">The style of the label.</param>
public sealed record NoticeData(uint Id, string Title, string Content, string Tag, uint TagType)
{
    public NoticeData(Msg.CSDTNotice notice) : this(notice.Id, notice.Title, notice.Content, notice.Label, notice.LabelType) { }
}
