using Google.Protobuf.Collections;

namespace Skirmish.Home;

/// <summary>A monthly poll on new features. Each player has one vote.</summary>
public static class FeaturePoll
{
    /// <summary>Notifies the player that there is a poll, and what they have voted for.</summary>
    public static void Announce(Player player)
    {
        if (CurrentPoll(player.Home) != null)
        {
            var news = new Msg.CSNtfNewFunction { GroupId = player.Home.Calendar.MonthIndex, FunctionId = ChoiceOf(player) };
            player.Push(news);
        }
    }

    [Answer(Msg.CSMsgID.ReqGetNewFunction)]
    public static Msg.CSRspGetNewFunction Describe(Player player)
    {
        var calendar = player.Home.Calendar;
        var first = calendar.Today.AddDays(1 - calendar.Today.Day);
        var reply = new Msg.CSRspGetNewFunction
        {
            GroupId = calendar.MonthIndex,
            BeginTime = calendar.MidnightBefore(first),
            EndTime = calendar.MidnightBefore(first.AddMonths(1)),
        };
        var likes = LikesOf(player.Home);
        foreach (var feature in CurrentPoll(player.Home)?.Function ?? [])
        {
            var count = likes.GetValueOrDefault(feature.Id);
            reply.Functions[feature.Id] = new() { Id = feature.Id, Picture = feature.PicId, Desc = feature.Desc, LikeCount = count };
        }
        return reply;
    }

    [Answer(Msg.CSMsgID.ReqLikeNewFunction)]
    public static Msg.CSRspLikeNewFunction Like(Player player, Msg.CSReqLikeNewFunction request)
    {
        var month = player.Home.Calendar.MonthIndex;
        if (request.GroupId != month || ChoiceOf(player) != 0
            || CurrentPoll(player.Home)?.Function.Any(feature => feature.Id == request.FunctionId) != true)
            throw new Refusal(Msg.RESULT.Fail);

        var likes = LikesOf(player.Home);
        likes[request.FunctionId] = likes.GetValueOrDefault(request.FunctionId) + 1;
        player.Home.Store.Get<Diary>(player.Id).Wishes[month] = request.FunctionId;
        return new() { GroupId = month, FunctionId = request.FunctionId, LikeCount = likes[request.FunctionId] };
    }

    // The lists take turns.
    private static Msg.FunctionGroup? CurrentPoll(HomeServer home) =>
        Tables.Wishes.Datas is { Count: > 0 } lists ? lists[(int)home.Calendar.MonthIndex % lists.Count] : null;

    private static uint ChoiceOf(Player player) =>
        player.Home.Store.Get<Diary>(player.Id).Wishes.GetValueOrDefault(player.Home.Calendar.MonthIndex);

    private static MapField<uint, uint> LikesOf(HomeServer home) => home.Store.Get<Ballot>($"{home.Calendar.MonthIndex}").Likes;
}
