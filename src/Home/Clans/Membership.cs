namespace Skirmish.Home;

/// <summary>Applications, members and ranks of clans.</summary>
public static class Membership
{
    [Answer(Msg.CSMsgID.ReqApplyCorps)]
    public static Msg.CSRspApplyCorps Apply(Player player, Msg.CSReqApplyCorps request)
    {
        var clan = player.Home.Store.Find<Clan>(request.Id) ?? throw new Refusal(Msg.RESULT.CorpsNotExist);
        if (player.Login.Corps.Id != "")
            throw new Refusal(Msg.RESULT.AlreadyJoinCorps);
        if (player.Login.Base.Lvl < clan.Corps.LevelLimit)
            throw new Refusal(Msg.RESULT.CorpsLevelLimit);
        if (clan.IsFull)
            throw new Refusal(Msg.RESULT.CorpsMemberCountLimit);
        AddApplication(player.Home, clan, player.Id);
        return new() { Id = request.Id };
    }

    [Answer(Msg.CSMsgID.ReqCheckJoinCorps)]
    public static Msg.CSRspCheckJoinCorps Answer(Player player, Msg.CSReqCheckJoinCorps request)
    {
        var clan = Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Member);
        if (!clan.Corps.ApplyList.Any(application => application.Id == request.ApplyId))
            throw new Refusal(Msg.RESULT.NotFindPlayer);

        // Applicants who have joined another clan are only removed from the list.
        var isFree = Clans.Of(player.Home, request.ApplyId) == null;
        if (request.Agree && isFree && clan.IsFull)
            throw new Refusal(Msg.RESULT.CorpsMemberCountLimit);
        if (request.Agree && isFree)
            Admit(player.Home, clan, request.ApplyId, player.Id);
        else
            Reject(player.Home, clan, request.ApplyId);
        return new() { Agree = request.Agree && isFree, ApplyId = request.ApplyId };
    }

    [Answer(Msg.CSMsgID.ReqGrantTitle)]
    public static Msg.CSRspGrantTitle Grant(Player player, Msg.CSReqGrantTitle request)
    {
        var (home, clan) = (player.Home, Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Grant));
        var member = clan.Get(request.Id);
        if (request.Id == player.Id || member.Type == request.Type || !Enum.IsDefined(request.Type))
            throw new Refusal(Msg.RESULT.Fail);
        var equals = clan.Corps.Members.Count(other => other.Type == request.Type);
        if (request.Type == Msg.CORPSMEMBERTYPE.ViceCaptain && equals >= clan.Level.ViceCaptain)
            throw new Refusal(Msg.RESULT.CorpsViceCaptainCountLimit);

        Promote(clan, member, request.Type);
        home.Notify(clan.MemberIds, new Msg.CSNtfGrantTitle { Id = request.Id, Type = request.Type });
        ClanChat.AddMessage(home, clan, Msg.CORPSCHATTYPE.GrantTitle, player.Id, request.Id, $"{(int)request.Type}");
        return new() { Id = request.Id, Type = request.Type };
    }

    [Answer(Msg.CSMsgID.ReqCorpsKickOff)]
    public static Msg.CSRspCorpsKickOff Kick(Player player, Msg.CSReqCorpsKickOff request)
    {
        var (home, clan) = (player.Home, Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Member));
        if (clan.Get(request.Id).Type >= clan.Get(player.Id).Type)
            throw new Refusal(Msg.RESULT.CorpsPermissionLimit);

        home.Notify(clan.MemberIds, new Msg.CSNtfCorpsKickOff { Id = request.Id });
        Remove(home, clan, request.Id);
        clan.SentAway.Add(request.Id);
        ClanChat.AddMessage(home, clan, Msg.CORPSCHATTYPE.KickOff, player.Id, request.Id);
        SendMail(home, request.Id, clan, Tables.GlobalCfgInfo.KickOffCorpsMailTitle, Tables.GlobalCfgInfo.KickOffCorpsMailContent);
        return new() { Id = request.Id };
    }

    /// <summary>A captain has to appoint another one first, unless they are the last member.</summary>
    [Answer(Msg.CSMsgID.ReqQuitCorps)]
    public static Msg.CSRspQuitCorps Quit(Player player)
    {
        var (home, clan) = (player.Home, Clans.Of(player));
        if (clan.Captain == player.Id && clan.Corps.Members.Count > 1)
            throw new Refusal(Msg.RESULT.CorpsPermissionLimit);

        home.Notify(clan.MemberIds, new Msg.CSNtfQuitCorps { Id = player.Id });
        Remove(home, clan, player.Id);
        if (clan.Corps.Members.Count > 0)
            ClanChat.AddMessage(home, clan, Msg.CORPSCHATTYPE.Quit, player.Id);
        else
            Close(home, clan);
        return new();
    }

    /// <summary>Replaces a captain who has been away for long.</summary>
    [Answer(Msg.CSMsgID.ReqReplaceCorpCaptain)]
    public static Msg.CSRspReplaceCorpCaptain TakeOver(Player player, Msg.CSReqReplaceCorpCaptain request)
    {
        var (home, clan) = (player.Home, Clans.Of(player));
        var (member, last) = (clan.Get(player.Id), clan.Captain);
        var mayTakeOver = clan.Corps.CaptainStatus == Msg.CORPSCAPTAINREPLACE_TYPE.All
            || (clan.Corps.CaptainStatus == Msg.CORPSCAPTAINREPLACE_TYPE.Vice && member.Type == Msg.CORPSMEMBERTYPE.ViceCaptain);
        if (!mayTakeOver || request.NewCaptainId != player.Id || last == player.Id)
            throw new Refusal(Msg.RESULT.CorpsPermissionLimit);

        var price = Tables.CommonCfgInfo.CorpsCaptainReplacedConsumes;
        player.Pay(price);
        Promote(clan, member, Msg.CORPSMEMBERTYPE.Captain);
        clan.Corps.CaptainStatus = Msg.CORPSCAPTAINREPLACE_TYPE.Null;
        home.Notify(clan.MemberIds, new Msg.CSNtfReplaceCorpCaptain { NewCaptainId = player.Id });
        ClanChat.AddMessage(home, clan, Msg.CORPSCHATTYPE.Replace, player.Id, last);
        var mail = Tables.GlobalCfgInfo;
        SendMail(
            home, last, clan,
            mail.CorpsCaptainReplacedMailTitle, mail.CorpsCaptainReplacedMailContent, mail.CorpsCaptainReplacedMailAwards);
        return new() { NewCaptainId = player.Id, Consumes = { price } };
    }

    /// <summary>Adds an application, unless the player has already applied.</summary>
    internal static void AddApplication(HomeServer home, Clan clan, string playerId)
    {
        var applications = clan.Corps.ApplyList;
        if (applications.Any(application => application.Id == playerId))
            return;
        if (applications.Count >= Tables.GlobalCfgInfo.CorpsApplyCount)
            Reject(home, clan, applications[0].Id);
        applications.Add(new Msg.CSDTCorpsApplyMember { Id = playerId, Ts = home.Now });
        home.Notify(clan.MemberIds, new Msg.CSNtfApplyCorps { Id = playerId });
    }

    internal static void Admit(HomeServer home, Clan clan, string playerId, string officerId)
    {
        var others = clan.MemberIds.ToList();
        clan.Corps.ApplyList.Remove(clan.Corps.ApplyList.First(application => application.Id == playerId));
        clan.Corps.Members.Add(new Msg.CSDTCorpsMember { Id = playerId });
        UpdateCard(home, clan, playerId);
        home.Notify(others, new Msg.CSNtfPlayerJoinCorps { Id = playerId, Join = true });

        // Added first, because the new member gets the chat together with the clan.
        ClanChat.AddMessage(home, clan, Msg.CORPSCHATTYPE.Join, officerId, playerId);
        if (home.Find(playerId) is { } player)
            player.Push(new Msg.CSNtfJoinCorps { Corps = clan.Corps });
        else
            SendMail(home, playerId, clan, Tables.GlobalCfgInfo.JoinCorpsMailTitle, Tables.GlobalCfgInfo.JoinCorpsMailContent);
    }

    internal static void Reject(HomeServer home, Clan clan, string playerId)
    {
        clan.Corps.ApplyList.Remove(clan.Corps.ApplyList.First(application => application.Id == playerId));
        clan.SentAway.Add(playerId);
        home.Notify(clan.MemberIds.Append(playerId), new Msg.CSNtfPlayerJoinCorps { Id = playerId });
    }

    /// <summary>Rejects applications that were not answered for days. Neighbours answer as soon as they can.</summary>
    internal static void RejectOldApplications(HomeServer home, Clan clan)
    {
        if (Neighbours.Instance.Find(clan.Captain) != null)
            return;
        var oldest = home.Now - Tables.GlobalCfgInfo.CorpsApplyTimeOutDays * Calendar.SecondsPerDay;
        foreach (var application in clan.Corps.ApplyList.Where(application => application.Ts < oldest).ToList())
            Reject(home, clan, application.Id);
    }

    /// <summary>The player's card shows their clan. Neighbours have no stored card.</summary>
    internal static void UpdateCard(HomeServer home, Clan clan, string playerId)
    {
        if (home.Store.Find<Account>(playerId) is { } account)
            (account.Login.Corps.Id, account.Login.Corps.Name) = (clan.Corps.Id, clan.Corps.Name);
    }

    /// <summary>The player keeps their contributions, and gets last week's chest.</summary>
    private static void Remove(HomeServer home, Clan clan, string playerId)
    {
        clan.Corps.Members.Remove(clan.Get(playerId));
        if (home.Store.Find<Account>(playerId) is not { } account)
            return;
        var own = account.Login.Corps;
        if (Tables.GetCorpsBox(own.WeekBoxLevel) is { } chest)
            UnclaimedAwards.Send(home, account, "The clan's chest", Chests.Award(chest.BoxId));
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

    private static void SendMail(
        HomeServer home, string recipientId, Clan clan, string title, string content, params IEnumerable<Msg.Award> awards)
    {
        if (home.Store.Find<Account>(recipientId) is { } account)
            Post.Send(home, account, title, content.Replace("{0}", clan.Corps.Name), awards);
    }
}
