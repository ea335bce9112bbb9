using Google.Protobuf.Collections;

namespace Skirmish.Backend;

/// <summary>A monthly poll on new features. Each player has one vote.</summary>
public static class FeaturePoll
{
    /// <summary>Notifies the player that there is a poll, and what they have voted for.</summary>
    public static void Announce(Player player)
    {
        if (CurrentPoll(player.Server) != null)
        {
            var notification = new Msg.CSNtfNewFunction { GroupId = player.Server.Calendar.MonthIndex, FunctionId = ChoiceOf(player) };
            player.Push(notification);
        }
    }

    [RequestHandler(Msg.CSMsgID.ReqGetNewFunction)]
    public static Msg.CSRspGetNewFunction Describe(Player player)
    {
        var calendar = player.Server.Calendar;
        var firstDay = calendar.Today.AddDays(1 - calendar.Today.Day);
        var reply = new Msg.CSRspGetNewFunction
        {
            GroupId = calendar.MonthIndex,
            BeginTime = calendar.MidnightBefore(firstDay),
            EndTime = calendar.MidnightBefore(firstDay.AddMonths(1)),
        };
        var likes = LikesOf(player.Server);
        foreach (var feature in CurrentPoll(player.Server)?.Function ?? [])
        {
            var count = likes.GetValueOrDefault(feature.Id);
            reply.Functions[feature.Id] = new() { Id = feature.Id, Picture = feature.PicId, Desc = feature.Desc, LikeCount = count };
        }
        return reply;
    }

    [RequestHandler(Msg.CSMsgID.ReqLikeNewFunction)]
    public static Msg.CSRspLikeNewFunction Like(Player player, Msg.CSReqLikeNewFunction request)
    {
        var month = player.Server.Calendar.MonthIndex;
        if (request.GroupId != month || ChoiceOf(player) != 0
            || CurrentPoll(player.Server)?.Function.Any(feature => feature.Id == request.FunctionId) != true)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var likes = LikesOf(player.Server);
        likes[request.FunctionId] = likes.GetValueOrDefault(request.FunctionId) + 1;
        player.Server.Store.Get<Diary>(player.Id).Votes[month] = request.FunctionId;
        return new() { GroupId = month, FunctionId = request.FunctionId, LikeCount = likes[request.FunctionId] };
    }

    // The lists of features rotate monthly.
    private static Msg.FunctionGroup? CurrentPoll(GameServer server) =>
        Tables.FeaturePolls.Datas is { Count: > 0 } lists ? lists[(int)server.Calendar.MonthIndex % lists.Count] : null;

    private static uint ChoiceOf(Player player) =>
        player.Server.Store.Get<Diary>(player.Id).Votes.GetValueOrDefault(player.Server.Calendar.MonthIndex);

    private static MapField<uint, uint> LikesOf(GameServer server) => server.Store.Get<Ballot>($"{server.Calendar.MonthIndex}").Likes;
}
