using static Msg.CORPSCHATTYPE;

namespace Skirmish.Client;

/// <summary>Converts messages and events of a clan to lines of its chat.</summary>
public static class ClanMessages
{
    public static ChatMsgItem Describe(CorpsMsgInfo message) => new()
    {
        UserId = message.MsgType == Null ? message.Params.ElementAtOrDefault(0) ?? "" : "",
        MsgType = message.MsgType == Null ? ChatMsgType.Default : ChatMsgType.Notify,
        Msg = message.MsgType == Null ? message.Params.ElementAtOrDefault(1) ?? "" : GetEventText(message),
        Time = ServerClock.Instance.GetSvrDateTime(message.Time).Ticks,
    };

    // Returns an empty text if parameters are missing.
    private static string GetEventText(CorpsMsgInfo message) => (message.MsgType, message.Params) switch
    {
        (Quit, [var player, ..]) => Texts.Get("Corps_Msg_Quit", NameOf(player)),
        (KickOff, [var player, var target, ..]) => Texts.Get("Corps_Msg_KickOff", NameOf(player), NameOf(target)),
        (Join, [_, var player, ..]) => Texts.Get("Corps_Msg_Join", NameOf(player)),
        (GrantTitle, [var player, var target, "2", ..]) => Texts.Get("Corps_Msg_ChangeCaptain", NameOf(player), NameOf(target)),
        (GrantTitle, [var player, var target, "1", ..]) =>
            Texts.Get("Corps_Msg_TitleUpgrade", NameOf(player), NameOf(target), Texts.Get("Corps_Job_1")),
        (GrantTitle, [var player, var target, var job, ..]) =>
            Texts.Get("Corps_Msg_TitleDownGrade", NameOf(player), NameOf(target), Texts.Get($"Corps_Job_{job}")),
        (Upgrade, [var level, ..]) => Texts.Get("Corps_Msg_Upgrade", level),
        (Replace, [var player, var target, ..]) => Texts.Get("Corps_Msg_ReplaceCaptain", NameOf(player), NameOf(target)),
        _ => "",
    };

    private static string NameOf(string id) => PlayerInfoManager.Instance.GetPlayerInfo(id).UserName;
}
