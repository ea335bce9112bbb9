using System.Globalization;

namespace Skirmish.Home;

/// <summary>The comments below notices, and the likes.</summary>
public static class BoardTalk
{
    private const int MostMessages = 500;
    private const int LongestPage = 50;

    [Answer(Msg.CSMsgID.ReqCircleStateLeaveMessage)]
    public static Msg.CSRspCircleStateLeaveMessage Write(Player player, Msg.CSReqCircleStateLeaveMessage ask)
    {
        var pinned = Board.Get(player.Home, ask.CircleId);
        var words = Words.Check(ask.Message, Tables.CommonCfgInfo.CircleMessageContentMaxCount);
        var answered = ask.LeaveMessageId == 0 ? null : Get(pinned, ask.LeaveMessageId);
        if (words == "")
            throw new Refusal(Msg.RESULT.Fail);
        if (pinned.State.Messages.Count >= MostMessages)
            throw new Refusal(Msg.RESULT.CircleMessageCountLimit);

        var id = Add(player.Home, pinned, player.Id, words, answered);
        return new() { CircleId = ask.CircleId, LeaveMessageId = ask.LeaveMessageId, Message = words, NewLeaveMessageId = id };
    }

    /// <summary>The owner of the notice may delete all comments, other players only their own.</summary>
    [Answer(Msg.CSMsgID.ReqCircleStateRemoveMessage)]
    public static Msg.CSRspCircleStateRemoveMessage Remove(Player player, Msg.CSReqCircleStateRemoveMessage ask)
    {
        var pinned = Board.Get(player.Home, ask.CircleId);
        var message = Get(pinned, ask.LeaveMessageId);
        if (player.Id != message.Who && player.Id != pinned.State.PlayerId)
            throw new Refusal(Msg.RESULT.Fail);

        pinned.State.Messages.Remove(message);
        Board.TellOthers(
            player.Home, player.Id, new Msg.CSNTFDeleteCircleMessage { CircleId = ask.CircleId, MessageId = message.Id });
        return new() { CircleId = ask.CircleId, LeaveMessageId = ask.LeaveMessageId };
    }

    [Answer(Msg.CSMsgID.ReqPullCircleStateMessage)]
    public static Msg.CSRspPullCircleStateMessage Read(Player player, Msg.CSReqPullCircleStateMessage ask) => new()
    {
        CircleId = ask.CircleId, MessageId = ask.MessageId, Count = ask.Count,
        Messages =
        {
            Board.Get(player.Home, ask.CircleId).State.Messages.Where(message => message.Id > ask.MessageId)
                .Take(Math.Clamp(ask.Count, 0, LongestPage)),
        },
    };

    [Answer(Msg.CSMsgID.ReqLikeCircleState)]
    public static Msg.CSRspLikeCircleState Like(Player player, Msg.CSReqLikeCircleState ask)
    {
        var pinned = Board.Get(player.Home, ask.CircleId);
        if (ask.Like)
            Like(player.Home, pinned, player.Id);
        else if (pinned.State.LikePlayers.Remove(player.Id))
            Board.TellNews(player.Home, player.Id);
        return new() { CircleId = ask.CircleId, Like = ask.Like };
    }

    [Answer(Msg.CSMsgID.ReqHateCircleState)]
    public static Msg.CSRspHateCircleState Report(Player player, Msg.CSReqHateCircleState ask)
    {
        var pinned = Board.Get(player.Home, ask.CircleId);
        if (!pinned.Reporters.Contains(player.Id))
            pinned.Reporters.Add(player.Id);
        pinned.State.HateCount = (uint)pinned.Reporters.Count;
        return new() { CircleId = ask.CircleId };
    }

    internal static void Like(HomeServer home, Pinned pinned, string who)
    {
        if (pinned.State.LikePlayers.Contains(who))
            return;
        pinned.State.LikePlayers.Add(who);
        Board.TellNews(home, who);
        News.Tell(home, pinned.State.PlayerId, who, Msg.CIRCLENOTICE_TYPE.LikeState, ("CircleId", Write(pinned.State.Id)));
    }

    /// <returns>The id of the comment.</returns>
    internal static uint Add(
        HomeServer home, Pinned pinned, string who, string words, Msg.CSDTCircleLeaveMessage? answered = null, long? time = null)
    {
        var message = new Msg.CSDTCircleLeaveMessage
        {
            Id = ++pinned.LastMessage, Who = who, TargeId = answered?.Who ?? "", Message = words, Ts = time ?? home.Now,
        };
        pinned.State.Messages.Add(message);
        Board.TellNews(home, who);

        // Notifies the player who is answered and the owner of the notice, but nobody twice.
        if (answered != null)
            TellOf(home, pinned, message, answered.Who, isResponse: true);
        if (answered?.Who != pinned.State.PlayerId)
            TellOf(home, pinned, message, pinned.State.PlayerId, isResponse: false);
        return message.Id;
    }

    private static void TellOf(
        HomeServer home, Pinned pinned, Msg.CSDTCircleLeaveMessage message, string whom, bool isResponse) => News.Tell(
        home, whom, message.Who, Msg.CIRCLENOTICE_TYPE.Message,
        ("CircleId", Write(pinned.State.Id)), ("LeaveMessageId", Write(message.Id)),
        ("Message", message.Message), ("IsResponse", isResponse ? "1" : "0"));

    private static Msg.CSDTCircleLeaveMessage Get(Pinned pinned, uint id) =>
        pinned.State.Messages.FirstOrDefault(message => message.Id == id) ?? throw new Refusal(Msg.RESULT.CircleStateMessageNotExist);

    private static string Write(ulong number) => number.ToString(CultureInfo.InvariantCulture);
}
