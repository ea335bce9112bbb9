namespace Skirmish.Home;

/// <summary>What is said for everybody in the house, invitations into rooms among it.</summary>
public static class WorldChat
{
    // An invitation is a record with a line of words in it.
    private const uint LongestInvitation = 400;

    // Games wait between two lines by themselves.
    private const int MostInARow = 3;

    [Answer(Msg.CSMsgID.ReqWorldChat)]
    public static void Say(Player player, Msg.CSReqWorldChat ask)
    {
        var isInvitation = ask.Type == Msg.WORLDCHAT_TYPE.InvitePvp;
        var words = ask.Type == Msg.WORLDCHAT_TYPE.Recruit ? ClanTalk.Post(player, ask.Content)
            : Words.Check(ask.Content, isInvitation ? LongestInvitation : Tables.CommonCfgInfo.ChatMsgMaxLen);
        if (words == "")
            throw new Refusal(Msg.RESULT.Fail);
        if (isInvitation && player.Home.Teams.Of(player.Id) == null)
            throw new Refusal(Msg.RESULT.TeamDismissed);
        TakeTurn(player);

        var login = player.Login;
        var listeners = player.Home.Players.Where(other => other.Login.DefriendList?.Ids.Contains(player.Id) != true).Select(other => other.Id).ToList();
        player.Home.Tell(listeners, Msg.CSMsgID.NtfWorldChat, new()
        {
            WorldChat = new()
            {
                Id = player.Id, UsrName = login.UsrName, Type = ask.Type, Content = words, Lvl = login.Base.Lvl,
                HeadPicId = login.Base.HeadPic, HeadPicFrameId = login.Base.HeadPicFrame, Cup = login.Stat.Cup, VipLvl = login.Vip.Lvl,
                CorpsName = login.Corps.Name, MonthCardUser = login.Vip.MonthCardEndTime > player.Home.Now,
            },
        });
    }

    // Nobody drowns out the others.
    private static void TakeTurn(Player player)
    {
        var end = Math.Max(Clock.RealTime, player.TalkedUntil) + Town.ChatInterval;
        if (end - Clock.RealTime > MostInARow * Town.ChatInterval)
            throw new Refusal(Msg.RESULT.TimeCd);
        player.TalkedUntil = end;
    }
}
