using static Msg.CORPSCHATTYPE;

namespace Skirmish.Client;

/// <summary>Converts messages and events of a clan to lines of its chat.</summary>
public static class ClanMessages
{
    public static ChatMsgItem Describe(CorpsMsgInfo news) => new()
    {
        UserId = news.MsgType == Null ? news.Params.ElementAtOrDefault(0) ?? "" : "",
        MsgType = news.MsgType == Null ? ChatMsgType.Default : ChatMsgType.Notify,
        Msg = news.MsgType == Null ? news.Params.ElementAtOrDefault(1) ?? "" : Tell(news),
        Time = ServerClock.Instance.GetSvrDateTime(news.Time).Ticks,
    };

    // Returns an empty text if parameters are missing.
    private static string Tell(CorpsMsgInfo news) => (news.MsgType, news.Params) switch
    {
        (Quit, [var who, ..]) => Texts.Get("Corps_Msg_Quit", NameOf(who)),
        (KickOff, [var who, var other, ..]) => Texts.Get("Corps_Msg_KickOff", NameOf(who), NameOf(other)),
        (Join, [_, var who, ..]) => Texts.Get("Corps_Msg_Join", NameOf(who)),
        (GrantTitle, [var who, var other, "2", ..]) => Texts.Get("Corps_Msg_ChangeCaptain", NameOf(who), NameOf(other)),
        (GrantTitle, [var who, var other, "1", ..]) =>
            Texts.Get("Corps_Msg_TitleUpgrade", NameOf(who), NameOf(other), Texts.Get("Corps_Job_1")),
        (GrantTitle, [var who, var other, var job, ..]) =>
            Texts.Get("Corps_Msg_TitleDownGrade", NameOf(who), NameOf(other), Texts.Get($"Corps_Job_{job}")),
        (Upgrade, [var level, ..]) => Texts.Get("Corps_Msg_Upgrade", level),
        (Replace, [var who, var other, ..]) => Texts.Get("Corps_Msg_ReplaceCaptain", NameOf(who), NameOf(other)),
        _ => "",
    };

    private static string NameOf(string id) => PlayerInfoManager.Instance.GetPlayerInfo(id).UserName;
}
