namespace Skirmish.Home;

/// <summary>The chat that all players on the server read, with invitations to rooms.</summary>
public static class WorldChat
{
    private const int Remembered = 50;

    // Clients keep to the interval themselves, so only manipulated ones reach this limit.
    private const int MostInARow = 3;

    [Answer(Msg.CSMsgID.ReqWorldChat)]
    public static void Say(Player player, Msg.CSReqWorldChat ask)
    {
        var words = ask.Type switch
        {
            Msg.WORLDCHAT_TYPE.Recruit => ClanTalk.Post(player, ask.Content),
            Msg.WORLDCHAT_TYPE.InvitePvp => Invite(player, ask.Content),
            _ => Words.Check(ask.Content, Tables.CommonCfgInfo.ChatMsgMaxLen),
        };
        if (words == "")
            throw new Refusal(Msg.RESULT.Fail);
        TakeTurn(player);

        var login = player.Login;
        var line = new Msg.CSNtfWorldChat
        {
            Id = player.Id, UsrName = login.UsrName, Type = ask.Type, Content = words, Lvl = login.Base.Lvl,
            HeadPicId = login.Base.HeadPic, HeadPicFrameId = login.Base.HeadPicFrame, Cup = login.Stat.Cup, VipLvl = login.Vip.Lvl,
            CorpsName = login.Corps.Name, MonthCardUser = login.Vip.MonthCardEndTime > player.Home.Now,
        };
        foreach (var listener in player.Home.Players)
            Tell(listener, line);
        if (ask.Type == Msg.WORLDCHAT_TYPE.Common)
            Remember(player.Home, line);
    }

    /// <summary>Sends the messages that the player has missed.</summary>
    internal static void CatchUp(Player player)
    {
        foreach (var (line, heard) in player.Home.Square)
        {
            if (heard.Add(player.Id))
                Tell(player, line);
        }
    }

    /// <returns>The invitation as all players see it. Only its text is taken from the client.</returns>
    private static string Invite(Player player, string text)
    {
        var team = player.Home.Teams.Of(player.Id) ?? throw new Refusal(Msg.RESULT.TeamDismissed);
        if (InviteInfo.Read(text)?.InviteDes is not { } words)
            throw new Refusal(Msg.RESULT.Fail);
        return new InviteInfo
        {
            Time = player.Home.Now, OwnerId = player.Id, RoomId = (int)team.Id, RoomType = (int)team.Mode,
            InviteDes = Words.Check(words, Tables.CommonCfgInfo.ChatMsgMaxLen),
            CorpsLogoId = (int?)Clans.Of(player.Home, player.Id)?.Corps.Logo ?? -1,
        }.Write();
    }

    private static void Tell(Player listener, Msg.CSNtfWorldChat line)
    {
        if (!Relations.Ignores(listener.Login, line.Id))
            listener.Push(line);
    }

    private static void Remember(HomeServer home, Msg.CSNtfWorldChat line)
    {
        home.Square.Enqueue((line, [.. home.Players.Select(player => player.Id)]));
        if (home.Square.Count > Remembered)
            home.Square.Dequeue();
    }

    // A rate limit, so that no player can flood the chat.
    private static void TakeTurn(Player player)
    {
        var end = Math.Max(Clock.RealTime, player.Home.TalkedUntil.GetValueOrDefault(player.Id)) + Town.ChatInterval;
        if (end - Clock.RealTime > MostInARow * Town.ChatInterval)
            throw new Refusal(Msg.RESULT.TimeCd);
        player.Home.TalkedUntil[player.Id] = end;
    }
}
