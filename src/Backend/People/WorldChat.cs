namespace Skirmish.Backend;

/// <summary>The chat that all players on the server read, with invitations to rooms.</summary>
public static class WorldChat
{
    private const int MaxHistory = 50;

    // Clients keep to the interval themselves, so only manipulated ones reach this limit.
    private const int MaxBurst = 3;

    [RequestHandler(Msg.CSMsgID.ReqWorldChat)]
    public static void Say(Player player, Msg.CSReqWorldChat request)
    {
        var words = request.Type switch
        {
            Msg.WORLDCHAT_TYPE.Recruit => ClanChat.Post(player, request.Content),
            Msg.WORLDCHAT_TYPE.InvitePvp => Invite(player, request.Content),
            _ => TextRules.Check(request.Content, Tables.CommonCfgInfo.ChatMsgMaxLen),
        };
        if (words == "")
            throw new RequestRejectedException(Msg.RESULT.Fail);
        CheckRate(player);

        var login = player.Login;
        var line = new Msg.CSNtfWorldChat
        {
            Id = player.Id, UsrName = login.UsrName, Type = request.Type, Content = words, Lvl = login.Base.Lvl,
            HeadPicId = login.Base.HeadPic, HeadPicFrameId = login.Base.HeadPicFrame, Cup = login.Stat.Cup, VipLvl = login.Vip.Lvl,
            CorpsName = login.Corps.Name, MonthCardUser = login.Vip.MonthCardEndTime > player.Server.Now,
        };
        foreach (var listener in player.Server.Players)
            Notify(listener, line);
        if (request.Type == Msg.WORLDCHAT_TYPE.Common)
            AddToHistory(player.Server, line);
    }

    /// <summary>Sends the messages that the player has missed.</summary>
    internal static void SendMissed(Player player)
    {
        foreach (var (line, heard) in player.Server.ChatHistory)
        {
            if (heard.Add(player.Id))
                Notify(player, line);
        }
    }

    /// <returns>The invitation as all players see it. Only its text is taken from the client.</returns>
    private static string Invite(Player player, string text)
    {
        var team = player.Server.Teams.Of(player.Id) ?? throw new RequestRejectedException(Msg.RESULT.TeamDismissed);
        if (InviteInfo.Read(text)?.InviteDes is not { } words)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        return new InviteInfo
        {
            Time = player.Server.Now, OwnerId = player.Id, RoomId = (int)team.Id, RoomType = (int)team.Mode,
            InviteDes = TextRules.Check(words, Tables.CommonCfgInfo.ChatMsgMaxLen),
            CorpsLogoId = (int?)Clans.Of(player.Server, player.Id)?.Corps.Logo ?? -1,
        }.Write();
    }

    private static void Notify(Player listener, Msg.CSNtfWorldChat line)
    {
        if (!Relations.Ignores(listener.Login, line.Id))
            listener.Push(line);
    }

    private static void AddToHistory(GameServer server, Msg.CSNtfWorldChat line)
    {
        server.ChatHistory.Enqueue((line, [.. server.Players.Select(player => player.Id)]));
        if (server.ChatHistory.Count > MaxHistory)
            server.ChatHistory.Dequeue();
    }

    // A rate limit, so that no player can flood the chat.
    private static void CheckRate(Player player)
    {
        var end = Math.Max(Clock.RealTime, player.Server.ChatRateTimes.GetValueOrDefault(player.Id)) + LoginNotices.ChatInterval;
        if (end - Clock.RealTime > MaxBurst * LoginNotices.ChatInterval)
            throw new RequestRejectedException(Msg.RESULT.TimeCd);
        player.Server.ChatRateTimes[player.Id] = end;
    }
}
