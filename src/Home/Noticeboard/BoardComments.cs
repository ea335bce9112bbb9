using System.Globalization;

namespace Skirmish.Home;

/// <summary>The comments below notices, and the likes.</summary>
public static class BoardComments
{
    private const int MaxComments = 500;
    private const int MaxPageLength = 50;

    [Answer(Msg.CSMsgID.ReqCircleStateLeaveMessage)]
    public static Msg.CSRspCircleStateLeaveMessage Write(Player player, Msg.CSReqCircleStateLeaveMessage request)
    {
        var pinned = Board.Get(player.Home, request.CircleId);
        var words = TextRules.Check(request.Message, Tables.CommonCfgInfo.CircleMessageContentMaxCount);
        var answered = request.LeaveMessageId == 0 ? null : Get(pinned, request.LeaveMessageId);
        if (words == "")
            throw new Refusal(Msg.RESULT.Fail);
        if (pinned.State.Messages.Count >= MaxComments)
            throw new Refusal(Msg.RESULT.CircleMessageCountLimit);

        var id = Add(player.Home, pinned, player.Id, words, answered);
        return new() { CircleId = request.CircleId, LeaveMessageId = request.LeaveMessageId, Message = words, NewLeaveMessageId = id };
    }

    /// <summary>The owner of the notice may delete all comments, other players only their own.</summary>
    [Answer(Msg.CSMsgID.ReqCircleStateRemoveMessage)]
    public static Msg.CSRspCircleStateRemoveMessage Remove(Player player, Msg.CSReqCircleStateRemoveMessage request)
    {
        var pinned = Board.Get(player.Home, request.CircleId);
        var message = Get(pinned, request.LeaveMessageId);
        if (player.Id != message.Who && player.Id != pinned.State.PlayerId)
            throw new Refusal(Msg.RESULT.Fail);

        pinned.State.Messages.Remove(message);
        Board.NotifyOthers(
            player.Home, player.Id, new Msg.CSNTFDeleteCircleMessage { CircleId = request.CircleId, MessageId = message.Id });
        return new() { CircleId = request.CircleId, LeaveMessageId = request.LeaveMessageId };
    }

    [Answer(Msg.CSMsgID.ReqPullCircleStateMessage)]
    public static Msg.CSRspPullCircleStateMessage Read(Player player, Msg.CSReqPullCircleStateMessage request) => new()
    {
        CircleId = request.CircleId, MessageId = request.MessageId, Count = request.Count,
        Messages =
        {
            Board.Get(player.Home, request.CircleId).State.Messages.Where(message => message.Id > request.MessageId)
                .Take(Math.Clamp(request.Count, 0, MaxPageLength)),
        },
    };

    [Answer(Msg.CSMsgID.ReqLikeCircleState)]
    public static Msg.CSRspLikeCircleState Like(Player player, Msg.CSReqLikeCircleState request)
    {
        var pinned = Board.Get(player.Home, request.CircleId);
        if (request.Like)
            Like(player.Home, pinned, player.Id);
        else if (pinned.State.LikePlayers.Remove(player.Id))
            Board.NotifyChange(player.Home, player.Id);
        return new() { CircleId = request.CircleId, Like = request.Like };
    }

    [Answer(Msg.CSMsgID.ReqHateCircleState)]
    public static Msg.CSRspHateCircleState Report(Player player, Msg.CSReqHateCircleState request)
    {
        var pinned = Board.Get(player.Home, request.CircleId);
        if (!pinned.Reporters.Contains(player.Id))
            pinned.Reporters.Add(player.Id);
        pinned.State.HateCount = (uint)pinned.Reporters.Count;
        return new() { CircleId = request.CircleId };
    }

    internal static void Like(HomeServer home, Pinned pinned, string playerId)
    {
        if (pinned.State.LikePlayers.Contains(playerId))
            return;
        pinned.State.LikePlayers.Add(playerId);
        Board.NotifyChange(home, playerId);
        News.Notify(home, pinned.State.PlayerId, playerId, Msg.CIRCLENOTICE_TYPE.LikeState, ("CircleId", Write(pinned.State.Id)));
    }

    /// <returns>The id of the comment.</returns>
    internal static uint Add(
        HomeServer home, Pinned pinned, string playerId, string words, Msg.CSDTCircleLeaveMessage? answered = null, long? time = null)
    {
        var message = new Msg.CSDTCircleLeaveMessage
        {
            Id = ++pinned.LastMessage, Who = playerId, TargeId = answered?.Who ?? "", Message = words, Ts = time ?? home.Now,
        };
        pinned.State.Messages.Add(message);
        Board.NotifyChange(home, playerId);

        // Notifies the player who is answered and the owner of the notice, but nobody twice.
        if (answered != null)
            NotifyOfComment(home, pinned, message, answered.Who, isResponse: true);
        if (answered?.Who != pinned.State.PlayerId)
            NotifyOfComment(home, pinned, message, pinned.State.PlayerId, isResponse: false);
        return message.Id;
    }

    private static void NotifyOfComment(
        HomeServer home, Pinned pinned, Msg.CSDTCircleLeaveMessage message, string recipientId, bool isResponse) => News.Notify(
        home, recipientId, message.Who, Msg.CIRCLENOTICE_TYPE.Message,
        ("CircleId", Write(pinned.State.Id)), ("LeaveMessageId", Write(message.Id)),
        ("Message", message.Message), ("IsResponse", isResponse ? "1" : "0"));

    private static Msg.CSDTCircleLeaveMessage Get(Pinned pinned, uint id) =>
        pinned.State.Messages.FirstOrDefault(message => message.Id == id) ?? throw new Refusal(Msg.RESULT.CircleStateMessageNotExist);

    private static string Write(ulong number) => number.ToString(CultureInfo.InvariantCulture);
}
