namespace Skirmish.Backend;

/// <summary>Notifies players of new followers, likes and comments. Players who are offline get the notifications at login.</summary>
public static class News
{
    [RequestHandler(Msg.CSMsgID.ReqRemoveCircleNotice)]
    public static Msg.CSRspRemoveCircleNotice Delete(Player player, Msg.CSReqRemoveCircleNotice request)
    {
        var notices = Of(player.Server, player.Id).Notices;
        foreach (var notice in notices.Where(notice => notice.Id == request.Id).ToList())
            notices.Remove(notice);
        return new() { Id = request.Id };
    }

    /// <summary>The player's notifications. Resets the daily counter of published posts on a new day.</summary>
    internal static BoardNews Of(GameServer server, string id)
    {
        var news = server.Store.Get<BoardNews>(id);
        if (news.Day != server.Calendar.Today.DayNumber)
            (news.Day, news.Published) = (server.Calendar.Today.DayNumber, 0);
        return news;
    }

    /// <summary>Called at login.</summary>
    internal static Msg.CSDTCircle Describe(GameServer server, string id)
    {
        var news = Of(server, id);
        return new() { Open = true, DayPublishCount = news.Published, CircleNotices = { news.Notices } };
    }

    /// <summary>Does nothing for a player's own actions and for those of blocked players. Neighbours are not notified.</summary>
    internal static void Notify(
        GameServer server, string recipientId, string playerId, Msg.CIRCLENOTICE_TYPE type, params (string Key, string Value)[] parameters)
    {
        if (recipientId == playerId || server.Store.Find<Account>(recipientId) is not { } account
            || Relations.Ignores(account.Login, playerId))
            return;
        var news = Of(server, recipientId);
        var notice = new Msg.CSDTCircleNotice { Id = ++news.LastId, Type = type, Ts = server.Now, Para = { ["Id"] = playerId } };
        foreach (var (key, value) in parameters)
            notice.Para[key] = value;

        // A player who follows or likes something repeatedly causes only one notification.
        if (news.Notices.Any(other => other.Type == type && other.Para.Equals(notice.Para)))
            return;
        news.Notices.Add(notice);
        if (news.Notices.Count(other => other.Type == type) > Tables.CommonCfgInfo.CircleNoticeMaxCount)
            news.Notices.Remove(news.Notices.First(other => other.Type == type));
        server.Find(recipientId)?.Push(new Msg.CSNTFCircleNotice { Notice = notice });
    }
}
