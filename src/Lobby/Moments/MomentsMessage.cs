namespace Skirmish.Lobby;

/// <summary>What somebody wrote below a notice.</summary>
/// <param name="To">Whom he answered; empty if he meant the notice itself.</param>
public sealed record MomentsMessage(uint Number, string From, string To, string Content, long Time)
{
    internal static MomentsMessage Of(Msg.CSDTCircleLeaveMessage data) =>
        new(data.Id, data.Who, data.TargeId == data.Who ? "" : data.TargeId, data.Message, data.Ts);
}
