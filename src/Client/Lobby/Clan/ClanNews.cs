using static Msg.CORPSCHATTYPE;

namespace Skirmish.Client;

/// <summary>Turns the news of a clan into lines of its chat.</summary>
public static class ClanNews
{
    public static ChatMsgItem Describe(CorpsMsgInfo news) => new()
    {
        UserId = news.MsgType == Null ? news.Params.ElementAtOrDefault(0) ?? "" : "",
        MsgType = news.MsgType == Null ? ChatMsgType.Default : ChatMsgType.Notify,
        Msg = news.MsgType == Null ? news.Params.ElementAtOrDefault(1) ?? "" : Tell(news),
        Time = ServerClock.Instance.GetSvrDateTime(news.Time).Ticks,
    };

    private static string Tell(CorpsMsgInfo news) => news.MsgType switch
    {
        Quit => Texts.Get("Corps_Msg_Quit", NameOf(news, 0)),
        KickOff => Texts.Get("Corps_Msg_KickOff", NameOf(news, 0), NameOf(news, 1)),
        Join => Texts.Get("Corps_Msg_Join", NameOf(news, 1)),
        GrantTitle => news.Params.ElementAtOrDefault(2) switch
        {
            "2" => Texts.Get("Corps_Msg_ChangeCaptain", NameOf(news, 0), NameOf(news, 1)),
            "1" => Texts.Get("Corps_Msg_TitleUpgrade", NameOf(news, 0), NameOf(news, 1), Texts.Get("Corps_Job_1")),
            var job => Texts.Get("Corps_Msg_TitleDownGrade", NameOf(news, 0), NameOf(news, 1), Texts.Get($"Corps_Job_{job}")),
        },
        Upgrade => Texts.Get("Corps_Msg_Upgrade", news.Params.ElementAtOrDefault(0) ?? ""),
        Replace => Texts.Get("Corps_Msg_ReplaceCaptain", NameOf(news, 0), NameOf(news, 1)),
        _ => "",
    };

    private static string NameOf(CorpsMsgInfo news, int index) =>
        PlayerInfoManager.Instance.GetPlayerInfo(news.Params.ElementAtOrDefault(index) ?? "").UserName;
}
