/*
 * Changes the comments, likes and reports inside a stored notice, which Board.Get looks up and
 * rejects if it does not exist. Requests of players and the reactions of BoardBots meet in the
 * internal Like and Add, which change the notice, tell the other players to reload the board and
 * pass a notification to News. Permissions, text and limits are checked only in the request
 * handlers, so internal callers must pass valid data.
 */
using System.Globalization;

namespace Skirmish.Backend;

/// <summary>The comments below notices, and the likes.</summary>
public static class BoardComments
{
    /// <summary>
    /// Checked in Write, but not in Add, so comments of neighbours are accepted beyond it.
    /// </summary>
    private const int MaxComments = 500;
    private const int MaxPageLength = 50;

    [RequestHandler(Msg.CSMsgID.ReqCircleStateLeaveMessage)]
    public static Msg.CSRspCircleStateLeaveMessage Write(Player player, Msg.CSReqCircleStateLeaveMessage request)
    {
        var pinned = Board.Get(player.Server, request.CircleId);
        var text = TextRules.Check(request.Message, Tables.CommonCfgInfo.CircleMessageContentMaxCount);
        // 0 stands for a comment on the notice itself. It cannot be a real comment, as their ids
        // start at 1.
        var parent = request.LeaveMessageId == 0 ? null : Get(pinned, request.LeaveMessageId);
        if (text == "")
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (pinned.State.Messages.Count >= MaxComments)
            throw new RequestRejectedException(Msg.RESULT.CircleMessageCountLimit);

        var id = Add(player.Server, pinned, player.Id, text, parent);
        return new() { CircleId = request.CircleId, LeaveMessageId = request.LeaveMessageId, Message = text, NewLeaveMessageId = id };
    }

    /// <summary>The owner of the notice may delete all comments, other players only their own.</summary>
    [RequestHandler(Msg.CSMsgID.ReqCircleStateRemoveMessage)]
    public static Msg.CSRspCircleStateRemoveMessage Remove(Player player, Msg.CSReqCircleStateRemoveMessage request)
    {
        var pinned = Board.Get(player.Server, request.CircleId);
        var message = Get(pinned, request.LeaveMessageId);
        if (player.Id != message.Who && player.Id != pinned.State.PlayerId)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        // LastMessage is not lowered, so the id is not given to another comment of this notice.
        pinned.State.Messages.Remove(message);
        Board.NotifyOthers(
            player.Server, player.Id, new Msg.CSNTFDeleteCircleMessage { CircleId = request.CircleId, MessageId = message.Id });
        return new() { CircleId = request.CircleId, LeaveMessageId = request.LeaveMessageId };
    }

    /// <summary>
    /// Comments are only appended, so they are sorted by id and the last id a client has marks its
    /// place. A client that got comments 1 to 3 with the notice asks for those after 3. A negative
    /// count returns none.
    /// </summary>
    [RequestHandler(Msg.CSMsgID.ReqPullCircleStateMessage)]
    public static Msg.CSRspPullCircleStateMessage Read(Player player, Msg.CSReqPullCircleStateMessage request) => new()
    {
        CircleId = request.CircleId, MessageId = request.MessageId, Count = request.Count,
        Messages =
        {
            Board.Get(player.Server, request.CircleId).State.Messages.Where(message => message.Id > request.MessageId)
                .Take(Math.Clamp(request.Count, 0, MaxPageLength)),
        },
    };

    /// <summary>
    /// Repeating a request changes nothing: a second like returns early, and Remove is false if
    /// there was no like to take back.
    /// </summary>
    [RequestHandler(Msg.CSMsgID.ReqLikeCircleState)]
    public static Msg.CSRspLikeCircleState Like(Player player, Msg.CSReqLikeCircleState request)
    {
        var pinned = Board.Get(player.Server, request.CircleId);
        if (request.Like)
            Like(player.Server, pinned, player.Id);
        else if (pinned.State.LikePlayers.Remove(player.Id))
            Board.NotifyChange(player.Server, player.Id);
        return new() { CircleId = request.CircleId, Like = request.Like };
    }

    /// <summary>
    /// The count is derived from the list of reporters, so a player who reports a notice again does
    /// not raise it.
    /// </summary>
    [RequestHandler(Msg.CSMsgID.ReqHateCircleState)]
    public static Msg.CSRspHateCircleState Report(Player player, Msg.CSReqHateCircleState request)
    {
        var pinned = Board.Get(player.Server, request.CircleId);
        if (!pinned.Reporters.Contains(player.Id))
            pinned.Reporters.Add(player.Id);
        pinned.State.HateCount = (uint)pinned.Reporters.Count;
        return new() { CircleId = request.CircleId };
    }

    internal static void Like(GameServer server, Pinned pinned, string playerId)
    {
        if (pinned.State.LikePlayers.Contains(playerId))
            return;
        pinned.State.LikePlayers.Add(playerId);
        Board.NotifyChange(server, playerId);
        // News drops this for the player's own notice, and if an equal notification is still in
        // the owner's list, as after a like that was withdrawn and given again.
        News.Notify(server, pinned.State.PlayerId, playerId, Msg.CIRCLENOTICE_TYPE.LikeState, ("CircleId", Write(pinned.State.Id)));
    }

    /// <returns>The id of the comment.</returns>
    internal static uint Add(
        GameServer server, Pinned pinned, string playerId, string text, Msg.CSDTCircleLeaveMessage? parent = null, long? time = null)
    {
        // TargeId holds the player who is answered, not the id of the comment. The time is given
        // for neighbours' comments that are dated back.
        var message = new Msg.CSDTCircleLeaveMessage
        {
            Id = ++pinned.LastMessage, Who = playerId, TargeId = parent?.Who ?? "", Message = text, Ts = time ?? server.Now,
        };
        pinned.State.Messages.Add(message);
        Board.NotifyChange(server, playerId);

        // Notifies the player who is answered and the owner of the notice. If they are the same player, only once.
        if (parent != null)
            NotifyOfComment(server, pinned, message, parent.Who, isResponse: true);
        // Without a parent the left side is null, so the owner is notified. If A answers B below a
        // notice of C, B gets a response and C a plain comment.
        if (parent?.Who != pinned.State.PlayerId)
            NotifyOfComment(server, pinned, message, pinned.State.PlayerId, isResponse: false);
        return message.Id;
    }

    /// <summary>
    /// The comment's id is among the parameters, so News does not take two comments with the same
    /// text for a duplicate.
    /// </summary>
    private static void NotifyOfComment(
        GameServer server, Pinned pinned, Msg.CSDTCircleLeaveMessage message, string recipientId, bool isResponse) => News.Notify(
        server, recipientId, message.Who, Msg.CIRCLENOTICE_TYPE.Message,
        ("CircleId", Write(pinned.State.Id)), ("LeaveMessageId", Write(message.Id)),
        ("Message", message.Message), ("IsResponse", isResponse ? "1" : "0"));

    private static Msg.CSDTCircleLeaveMessage Get(Pinned pinned, uint id) =>
        pinned.State.Messages.FirstOrDefault(message => message.Id == id)
        ?? throw new RequestRejectedException(Msg.RESULT.CircleStateMessageNotExist);

    /// <summary>
    /// Notification parameters are strings. Comment ids are widened to ulong to share this method.
    /// </summary>
    private static string Write(ulong number) => number.ToString(CultureInfo.InvariantCulture);
}
