namespace Skirmish.Home;

/// <summary>Applications, members and ranks of clans.</summary>
public static class Membership
{
    [Answer(Msg.CSMsgID.ReqApplyCorps)]
    public static Msg.CSRspApplyCorps Apply(Player player, Msg.CSReqApplyCorps ask)
    {
        var clan = player.Home.Store.Find<Clan>(ask.Id) ?? throw new Refusal(Msg.RESULT.CorpsNotExist);
        if (player.Login.Corps.Id != "")
            throw new Refusal(Msg.RESULT.AlreadyJoinCorps);
        if (player.Login.Base.Lvl < clan.Corps.LevelLimit)
            throw new Refusal(Msg.RESULT.CorpsLevelLimit);
        if (clan.IsFull)
            throw new Refusal(Msg.RESULT.CorpsMemberCountLimit);
        Knock(player.Home, clan, player.Id);
        return new() { Id = ask.Id };
    }

    [Answer(Msg.CSMsgID.ReqCheckJoinCorps)]
    public static Msg.CSRspCheckJoinCorps Answer(Player player, Msg.CSReqCheckJoinCorps ask)
    {
        var clan = Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Member);
        if (!clan.Corps.ApplyList.Any(wish => wish.Id == ask.ApplyId))
            throw new Refusal(Msg.RESULT.NotFindPlayer);

        // Applicants who have joined another clan are only removed from the list.
        var isFree = Clans.Of(player.Home, ask.ApplyId) == null;
        if (ask.Agree && isFree && clan.IsFull)
            throw new Refusal(Msg.RESULT.CorpsMemberCountLimit);
        if (ask.Agree && isFree)
            Admit(player.Home, clan, ask.ApplyId, player.Id);
        else
            TurnAway(player.Home, clan, ask.ApplyId);
        return new() { Agree = ask.Agree && isFree, ApplyId = ask.ApplyId };
    }

    [Answer(Msg.CSMsgID.ReqGrantTitle)]
    public static Msg.CSRspGrantTitle Grant(Player player, Msg.CSReqGrantTitle ask)
    {
        var (home, clan) = (player.Home, Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Grant));
        var member = clan.Get(ask.Id);
        if (ask.Id == player.Id || member.Type == ask.Type || !Enum.IsDefined(ask.Type))
            throw new Refusal(Msg.RESULT.Fail);
        var equals = clan.Corps.Members.Count(other => other.Type == ask.Type);
        if (ask.Type == Msg.CORPSMEMBERTYPE.ViceCaptain && equals >= clan.Level.ViceCaptain)
            throw new Refusal(Msg.RESULT.CorpsViceCaptainCountLimit);

        Promote(clan, member, ask.Type);
        home.Tell(clan.People, new Msg.CSNtfGrantTitle { Id = ask.Id, Type = ask.Type });
        ClanTalk.Note(home, clan, Msg.CORPSCHATTYPE.GrantTitle, player.Id, ask.Id, $"{(int)ask.Type}");
        return new() { Id = ask.Id, Type = ask.Type };
    }

    [Answer(Msg.CSMsgID.ReqCorpsKickOff)]
    public static Msg.CSRspCorpsKickOff SendAway(Player player, Msg.CSReqCorpsKickOff ask)
    {
        var (home, clan) = (player.Home, Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Member));
        if (clan.Get(ask.Id).Type >= clan.Get(player.Id).Type)
            throw new Refusal(Msg.RESULT.CorpsPermissionLimit);

        home.Tell(clan.People, new Msg.CSNtfCorpsKickOff { Id = ask.Id });
        Remove(home, clan, ask.Id);
        clan.SentAway.Add(ask.Id);
        ClanTalk.Note(home, clan, Msg.CORPSCHATTYPE.KickOff, player.Id, ask.Id);
        Write(home, ask.Id, clan, Tables.GlobalCfgInfo.KickOffCorpsMailTitle, Tables.GlobalCfgInfo.KickOffCorpsMailContent);
        return new() { Id = ask.Id };
    }

    /// <summary>A captain has to appoint another one first, unless they are the last member.</summary>
    [Answer(Msg.CSMsgID.ReqQuitCorps)]
    public static Msg.CSRspQuitCorps Quit(Player player)
    {
        var (home, clan) = (player.Home, Clans.Of(player));
        if (clan.Captain == player.Id && clan.Corps.Members.Count > 1)
            throw new Refusal(Msg.RESULT.CorpsPermissionLimit);

        home.Tell(clan.People, new Msg.CSNtfQuitCorps { Id = player.Id });
        Remove(home, clan, player.Id);
        if (clan.Corps.Members.Count > 0)
            ClanTalk.Note(home, clan, Msg.CORPSCHATTYPE.Quit, player.Id);
        else
            Close(home, clan);
        return new();
    }

    /// <summary>Replaces a captain who has been away for long.</summary>
    [Answer(Msg.CSMsgID.ReqReplaceCorpCaptain)]
    public static Msg.CSRspReplaceCorpCaptain TakeOver(Player player, Msg.CSReqReplaceCorpCaptain ask)
    {
        var (home, clan) = (player.Home, Clans.Of(player));
        var (member, last) = (clan.Get(player.Id), clan.Captain);
        var mayTakeOver = clan.Corps.CaptainStatus == Msg.CORPSCAPTAINREPLACE_TYPE.All
            || (clan.Corps.CaptainStatus == Msg.CORPSCAPTAINREPLACE_TYPE.Vice && member.Type == Msg.CORPSMEMBERTYPE.ViceCaptain);
        if (!mayTakeOver || ask.NewCaptainId != player.Id || last == player.Id)
            throw new Refusal(Msg.RESULT.CorpsPermissionLimit);

        var price = Tables.CommonCfgInfo.CorpsCaptainReplacedConsumes;
        player.Pay(price);
        Promote(clan, member, Msg.CORPSMEMBERTYPE.Captain);
        clan.Corps.CaptainStatus = Msg.CORPSCAPTAINREPLACE_TYPE.Null;
        home.Tell(clan.People, new Msg.CSNtfReplaceCorpCaptain { NewCaptainId = player.Id });
        ClanTalk.Note(home, clan, Msg.CORPSCHATTYPE.Replace, player.Id, last);
        var mail = Tables.GlobalCfgInfo;
        Write(
            home, last, clan,
            mail.CorpsCaptainReplacedMailTitle, mail.CorpsCaptainReplacedMailContent, mail.CorpsCaptainReplacedMailAwards);
        return new() { NewCaptainId = player.Id, Consumes = { price } };
    }

    /// <summary>Adds an application, unless the player has already applied.</summary>
    internal static void Knock(HomeServer home, Clan clan, string who)
    {
        var wishes = clan.Corps.ApplyList;
        if (wishes.Any(wish => wish.Id == who))
            return;
        if (wishes.Count >= Tables.GlobalCfgInfo.CorpsApplyCount)
            TurnAway(home, clan, wishes[0].Id);
        wishes.Add(new Msg.CSDTCorpsApplyMember { Id = who, Ts = home.Now });
        home.Tell(clan.People, new Msg.CSNtfApplyCorps { Id = who });
    }

    internal static void Admit(HomeServer home, Clan clan, string who, string by)
    {
        var others = clan.People.ToList();
        clan.Corps.ApplyList.Remove(clan.Corps.ApplyList.First(wish => wish.Id == who));
        clan.Corps.Members.Add(new Msg.CSDTCorpsMember { Id = who });
        Note(home, clan, who);
        home.Tell(others, new Msg.CSNtfPlayerJoinCorps { Id = who, Join = true });

        // Added first, because the new member gets the chat together with the clan.
        ClanTalk.Note(home, clan, Msg.CORPSCHATTYPE.Join, by, who);
        if (home.Find(who) is { } player)
            player.Push(new Msg.CSNtfJoinCorps { Corps = clan.Corps });
        else
            Write(home, who, clan, Tables.GlobalCfgInfo.JoinCorpsMailTitle, Tables.GlobalCfgInfo.JoinCorpsMailContent);
    }

    internal static void TurnAway(HomeServer home, Clan clan, string who)
    {
        clan.Corps.ApplyList.Remove(clan.Corps.ApplyList.First(wish => wish.Id == who));
        clan.SentAway.Add(who);
        home.Tell(clan.People.Append(who), new Msg.CSNtfPlayerJoinCorps { Id = who });
    }

    /// <summary>Rejects applications that were not answered for days. Neighbours answer as soon as they can.</summary>
    internal static void ForgetOldWishes(HomeServer home, Clan clan)
    {
        if (Neighbours.Instance.Find(clan.Captain) != null)
            return;
        var oldest = home.Now - Tables.GlobalCfgInfo.CorpsApplyTimeOutDays * Calendar.SecondsOfDay;
        foreach (var wish in clan.Corps.ApplyList.Where(wish => wish.Ts < oldest).ToList())
            TurnAway(home, clan, wish.Id);
    }

    /// <summary>The player's card shows their clan. Neighbours have no stored card.</summary>
    internal static void Note(HomeServer home, Clan clan, string who)
    {
        if (home.Store.Find<Account>(who) is { } account)
            (account.Login.Corps.Id, account.Login.Corps.Name) = (clan.Corps.Id, clan.Corps.Name);
    }

    /// <summary>The player keeps their contributions, and gets last week's chest.</summary>
    private static void Remove(HomeServer home, Clan clan, string who)
    {
        clan.Corps.Members.Remove(clan.Get(who));
        if (home.Store.Find<Account>(who) is not { } account)
            return;
        var own = account.Login.Corps;
        if (Tables.GetCorpsBox(own.WeekBoxLevel) is { } chest)
            Leftovers.Send(home, account, "The clan's chest", Presents.Chest(chest.BoxId));
        (own.Id, own.Name, own.WeekBoxLevel) = ("", "", 0);
    }

    private static void Close(HomeServer home, Clan clan)
    {
        var posts = Clans.Book(home).Posts;
        foreach (var post in posts.Where(post => CorpsRecruitInfo.Read(post.Content)?.CorpsId == clan.Corps.Id).ToList())
            posts.Remove(post);
        (clan.Corps, clan.Day, clan.Week, clan.LastCaller) = (null, 0, 0, 0);
        clan.SentAway.Clear();
    }

    private static void Promote(Clan clan, Msg.CSDTCorpsMember member, Msg.CORPSMEMBERTYPE type)
    {
        if (type == Msg.CORPSMEMBERTYPE.Captain)
            clan.Get(clan.Captain).Type = Msg.CORPSMEMBERTYPE.Null;
        member.Type = type;
    }

    private static void Write(HomeServer home, string whom, Clan clan, string title, string content, params IEnumerable<Msg.Award> awards)
    {
        if (home.Store.Find<Account>(whom) is { } account)
            Post.Send(home, account, title, content.Replace("{0}", clan.Corps.Name), awards);
    }
}
