namespace Skirmish.Backend;

/// <summary>The chat that all players on the server read, with invitations to rooms.</summary>
public static class WorldChat
{
    private const int MaxHistory = 50;

    // The number of messages that can be sent at once. Normal clients wait for the interval, so they never reach this limit.
    private const int MaxBurst = 3;

    [RequestHandler(Msg.CSMsgID.ReqWorldChat)]
    public static void Say(Player player, Msg.CSReqWorldChat request)
    {
        var text = request.Type switch
        {
            Msg.WORLDCHAT_TYPE.Recruit => ClanChat.Post(player, request.Content),
            Msg.WORLDCHAT_TYPE.InvitePvp => Invite(player, request.Content),
            _ => TextRules.Check(request.Content, Tables.CommonCfgInfo.ChatMsgMaxLen),
        };
        if (text == "")
            throw new RequestRejectedException(Msg.RESULT.Fail);
        CheckRate(player);

        var login = player.Login;
        var message = new Msg.CSNtfWorldChat
        {
            Id = player.Id, UsrName = login.UsrName, Type = request.Type, Content = text, Lvl = login.Base.Lvl,
            HeadPicId = login.Base.HeadPic, HeadPicFrameId = login.Base.HeadPicFrame, Cup = login.Stat.Cup, VipLvl = login.Vip.Lvl,
            CorpsName = login.Corps.Name, MonthCardUser = login.Vip.MonthCardEndTime > player.Server.Now,
        };
        foreach (var recipient in player.Server.Players)
            Notify(recipient, message);
        if (request.Type == Msg.WORLDCHAT_TYPE.Common)
            AddToHistory(player.Server, message);
    }

    /// <summary>Sends the messages that the player has missed.</summary>
    internal static void SendMissed(Player player)
    {
        foreach (var (message, recipients) in player.Server.ChatHistory)
        {
            if (recipients.Add(player.Id))
                Notify(player, message);
        }
    }

    /// <returns>The invitation as all players see it. Only its text is taken from the client.</returns>
    private static string Invite(Player player, string text)
    {
        var team = player.Server.Teams.Of(player.Id) ?? throw new RequestRejectedException(Msg.RESULT.TeamDismissed);
        if (InviteInfo.Read(text)?.InviteDes is not { } description)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        return new InviteInfo
        {
            Time = player.Server.Now, OwnerId = player.Id, RoomId = (int)team.Id, RoomType = (int)team.Mode,
            InviteDes = TextRules.Check(description, Tables.CommonCfgInfo.ChatMsgMaxLen),
            CorpsLogoId = (int?)Clans.Of(player.Server, player.Id)?.Corps.Logo ?? -1,
        }.Write();
    }

    private static void Notify(Player recipient, Msg.CSNtfWorldChat message)
    {
        if (!Relations.Ignores(recipient.Login, message.Id))
            recipient.Push(message);
    }

    private static void AddToHistory(GameServer server, Msg.CSNtfWorldChat message)
    {
        server.ChatHistory.Enqueue((message, [.. server.Players.Select(player => player.Id)]));
        if (server.ChatHistory.Count > MaxHistory)
            server.ChatHistory.Dequeue();
    }

    // A rate limit, so that no player can flood the chat.
    private static void CheckRate(Player player)
    {
        var nextTime = Math.Max(Clock.RealTime, player.Server.ChatRateTimes.GetValueOrDefault(player.Id)) + LoginNotices.ChatInterval;
        if (nextTime - Clock.RealTime > MaxBurst * LoginNotices.ChatInterval)
            throw new RequestRejectedException(Msg.RESULT.TimeCd);
        player.Server.ChatRateTimes[player.Id] = nextTime;
    }
}
