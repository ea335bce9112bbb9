using Google.Protobuf.Collections;

namespace Skirmish.Home;

/// <summary>A monthly poll on new features. Each player has one vote.</summary>
public static class Wishes
{
    /// <summary>Notifies the player that there is a poll, and what they have voted for.</summary>
    public static void Announce(Player player)
    {
        if (OnShow(player.Home) != null)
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
        var told = new Msg.CSRspGetNewFunction
        {
            GroupId = calendar.MonthIndex,
            BeginTime = calendar.MidnightBefore(first),
            EndTime = calendar.MidnightBefore(first.AddMonths(1)),
        };
        var likes = LikesOf(player.Home);
        foreach (var wish in OnShow(player.Home)?.Function ?? [])
        {
            var count = likes.GetValueOrDefault(wish.Id);
            told.Functions[wish.Id] = new() { Id = wish.Id, Picture = wish.PicId, Desc = wish.Desc, LikeCount = count };
        }
        return told;
    }

    [Answer(Msg.CSMsgID.ReqLikeNewFunction)]
    public static Msg.CSRspLikeNewFunction Like(Player player, Msg.CSReqLikeNewFunction ask)
    {
        var month = player.Home.Calendar.MonthIndex;
        if (ask.GroupId != month || ChoiceOf(player) != 0 || OnShow(player.Home)?.Function.Any(wish => wish.Id == ask.FunctionId) != true)
            throw new Refusal(Msg.RESULT.Fail);

        var likes = LikesOf(player.Home);
        likes[ask.FunctionId] = likes.GetValueOrDefault(ask.FunctionId) + 1;
        player.Home.Store.Get<Diary>(player.Id).Wishes[month] = ask.FunctionId;
        return new() { GroupId = month, FunctionId = ask.FunctionId, LikeCount = likes[ask.FunctionId] };
    }

    // The lists take turns.
    private static Msg.FunctionGroup? OnShow(HomeServer home) =>
        Tables.Wishes.Datas is { Count: > 0 } lists ? lists[(int)home.Calendar.MonthIndex % lists.Count] : null;

    private static uint ChoiceOf(Player player) =>
        player.Home.Store.Get<Diary>(player.Id).Wishes.GetValueOrDefault(player.Home.Calendar.MonthIndex);

    private static MapField<uint, uint> LikesOf(HomeServer home) => home.Store.Get<Ballot>($"{home.Calendar.MonthIndex}").Likes;
}
