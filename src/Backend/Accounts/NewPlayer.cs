namespace Skirmish.Backend;

/// <summary>Creates the accounts of new players.</summary>
internal static class NewPlayer
{
    private const uint StartDiamonds = 500;
    private const int StartRoles = 3;
    private const int StartFriends = 6;

    /// <summary>A few neighbours who are friends of every new player.</summary>
    public static IEnumerable<string> Friends => Neighbours.Instance.People.Take(StartFriends).Select(neighbour => neighbour.Id);

    public static Msg.CSRspLogin CreateLogin(string id, long now)
    {
        var login = new Msg.CSRspLogin
        {
            Id = id,
            Base = new() { Lvl = 1, Money = 5000, Diamond = StartDiamonds, HeadPic = 1, HeadPicFrame = 1 },
            FreeDiamond = StartDiamonds,
            Stat = new() { RegisterTime = now, CurSeason = 1 },
            Role = new(),
            Set = new() { AttackType = 1 },
            Extra = new() { FollowCnt = StartFriends, FollowerCnt = StartFriends },
            CrystalPages = new() { CrystalSlotsCount = 1 },
            RequestCrystalCDInterval = CharmGifts.RequestInterval,
            Vip = new(),
            Piece = new(),
            Corps = new(),
            Ticket = new() { TicketCnt = 10 },
            MMRUpdateTime = AllDay(),
            EscapeOpenTime = AllDay(),
            PveOpenTime = AllDay(),
        };
        login.MoneyAccumulate = GoldMine.Begin(login, now);
        foreach (var portrait in Tables.HeadPicDatas.Datas.Where(portrait => portrait.Type == Msg.HEADPICGETTYPE.Default))
            login.HeadPicList[portrait.Id] = 0;
        foreach (var frame in Tables.HeadPicFrameDatas.Datas.Where(frame => frame.Type == Msg.HEADPICGETTYPE.Default))
            login.HeadPicFrameList[frame.Id] = 0;
        foreach (var role in Tables.Roles.Datas.Take(StartRoles))
            Purse.Give(login, new Msg.Award { Type = Msg.ITEMTYPE.Role, Para = { (int)role.Id } });
        login.Stat.LastRole = Tables.Roles.Datas[0].Id;
        return login;
    }

    private static Msg.CSDTTime AllDay() => new() { BegTime = "00:00:00", EndTime = "23:59:59" };
}
