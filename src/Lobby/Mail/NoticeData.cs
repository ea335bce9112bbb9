namespace Skirmish.Lobby;

/// <summary>A piece of the town's news.</summary>
/// <param name="Tag">A word in the corner.</param>
/// <param name="TagType">How that word looks.</param>
public sealed record NoticeData(uint Id, string Title, string Content, string Tag, uint TagType)
{
    public NoticeData(Msg.CSDTNotice notice) : this(notice.Id, notice.Title, notice.Content, notice.Label, notice.LabelType) { }
}
