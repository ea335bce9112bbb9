namespace Skirmish.Lobby;

/// <summary>A comment on a post.</summary>
/// <param name="To">The player to whom it replies; empty if it is about the post itself.</param>
public sealed record MomentsMessage(uint Number, string From, string To, string Content, long Time)
{
    internal static MomentsMessage Of(Msg.CSDTCircleLeaveMessage data) =>
        new(data.Id, data.Who, data.TargeId == data.Who ? "" : data.TargeId, data.Message, data.Ts);
}
