/*
 * Handles how players enter, leave and rise in a clan. An application goes through AddApplication
 * into the clan's ApplyList and leaves it through Admit or Reject, while Remove takes out members
 * who quit or are kicked, and Promote changes ranks. Membership is stored twice, in the clan's
 * member list and on the player's account card, so Admit and Remove have to update both. Handlers
 * check everything first, then change the clan, and inform members by notification, clan chat or
 * mail.
 */
namespace Skirmish.Backend;

/// <summary>Applications, members and ranks of clans.</summary>
public static class Membership
{
    /// <summary>
    /// Only files the application; the player joins when an officer agrees in Answer. The clan's
    /// level limit is tested here and not again on admission, while room in the clan is tested both
    /// times.
    /// </summary>
    [RequestHandler(Msg.CSMsgID.ReqApplyCorps)]
    public static Msg.CSRspApplyCorps Apply(Player player, Msg.CSReqApplyCorps request)
    {
        var clan = player.Server.Store.Find<Clan>(request.Id) ?? throw new RequestRejectedException(Msg.RESULT.CorpsNotExist);
        if (player.Login.Corps.Id != "")
            throw new RequestRejectedException(Msg.RESULT.AlreadyJoinCorps);
        if (player.Login.Base.Lvl < clan.Corps.LevelLimit)
            throw new RequestRejectedException(Msg.RESULT.CorpsLevelLimit);
        if (clan.IsFull)
            throw new RequestRejectedException(Msg.RESULT.CorpsMemberCountLimit);
        AddApplication(player.Server, clan, player.Id);
        return new() { Id = request.Id };
    }

    [RequestHandler(Msg.CSMsgID.ReqCheckJoinCorps)]
    public static Msg.CSRspCheckJoinCorps Answer(Player player, Msg.CSReqCheckJoinCorps request)
    {
        // Officers can only answer for players who are in ApplyList. Admit and Reject rely on
        // this, because their First call throws if there is no such application.
        var clan = Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Member);
        if (!clan.Corps.ApplyList.Any(application => application.Id == request.ApplyId))
            throw new RequestRejectedException(Msg.RESULT.NotFindPlayer);

        // Applicants who have joined another clan are only removed from the list.
        var isFree = Clans.Of(player.Server, request.ApplyId) == null;
        // A full clan only blocks an answer that would really admit someone, so officers can still
        // clear the list by refusing.
        if (request.Agree && isFree && clan.IsFull)
            throw new RequestRejectedException(Msg.RESULT.CorpsMemberCountLimit);
        if (request.Agree && isFree)
            Admit(player.Server, clan, request.ApplyId, player.Id);
        else
            Reject(player.Server, clan, request.ApplyId);
        // Agree is true only if the player was admitted. An officer who agrees to an applicant
        // with another clan gets false back.
        return new() { Agree = request.Agree && isFree, ApplyId = request.ApplyId };
    }

    [RequestHandler(Msg.CSMsgID.ReqGrantTitle)]
    public static Msg.CSRspGrantTitle Grant(Player player, Msg.CSReqGrantTitle request)
    {
        var (server, clan) = (player.Server, Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Grant));
        var member = clan.Get(request.Id);
        // Nobody can change their own rank, grant a rank the member already has, or send a number
        // that is no defined rank. The second rule also means that the count below does not
        // include the member.
        if (request.Id == player.Id || member.Type == request.Type || !Enum.IsDefined(request.Type))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        var sameRankCount = clan.Corps.Members.Count(other => other.Type == request.Type);
        // Only vice captains are limited by the clan's level. A captain needs no such check,
        // because Promote demotes the previous one.
        if (request.Type == Msg.CORPSMEMBERTYPE.ViceCaptain && sameRankCount >= clan.Level.ViceCaptain)
            throw new RequestRejectedException(Msg.RESULT.CorpsViceCaptainCountLimit);

        Promote(clan, member, request.Type);
        server.Notify(clan.MemberIds, new Msg.CSNtfGrantTitle { Id = request.Id, Type = request.Type });
        ClanChat.AddMessage(server, clan, Msg.CORPSCHATTYPE.GrantTitle, player.Id, request.Id, $"{(int)request.Type}");
        return new() { Id = request.Id, Type = request.Type };
    }

    [RequestHandler(Msg.CSMsgID.ReqCorpsKickOff)]
    public static Msg.CSRspCorpsKickOff Kick(Player player, Msg.CSReqCorpsKickOff request)
    {
        var (server, clan) = (player.Server, Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Member));
        // Ranks are compared by their enum values, and the target's must be strictly lower. Equal
        // ranks cannot kick each other, which also stops players from kicking themselves.
        if (clan.Get(request.Id).Type >= clan.Get(player.Id).Type)
            throw new RequestRejectedException(Msg.RESULT.CorpsPermissionLimit);

        // Sent before the removal, while the kicked player is still in the member list and so gets
        // the message too.
        server.Notify(clan.MemberIds, new Msg.CSNtfCorpsKickOff { Id = request.Id });
        Remove(server, clan, request.Id);
        clan.RemovedPlayers.Add(request.Id);
        ClanChat.AddMessage(server, clan, Msg.CORPSCHATTYPE.KickOff, player.Id, request.Id);
        SendMail(server, request.Id, clan, Tables.GlobalCfgInfo.KickOffCorpsMailTitle, Tables.GlobalCfgInfo.KickOffCorpsMailContent);
        return new() { Id = request.Id };
    }

    /// <summary>A captain has to appoint another one first, unless they are the last member.</summary>
    [RequestHandler(Msg.CSMsgID.ReqQuitCorps)]
    public static Msg.CSRspQuitCorps Quit(Player player)
    {
        var (server, clan) = (player.Server, Clans.Of(player));
        if (clan.Captain == player.Id && clan.Corps.Members.Count > 1)
            throw new RequestRejectedException(Msg.RESULT.CorpsPermissionLimit);

        // Sent while the player is still a member, so that their own client is told as well.
        server.Notify(clan.MemberIds, new Msg.CSNtfQuitCorps { Id = player.Id });
        Remove(server, clan, player.Id);
        // Counted after the removal. The last member's exit closes the clan, and then there is no
        // chat left to write to.
        if (clan.Corps.Members.Count > 0)
            ClanChat.AddMessage(server, clan, Msg.CORPSCHATTYPE.Quit, player.Id);
        else
            Close(server, clan);
        return new();
    }

    /// <summary>Replaces a captain who has been away for long.</summary>
    [RequestHandler(Msg.CSMsgID.ReqReplaceCorpCaptain)]
    public static Msg.CSRspReplaceCorpCaptain TakeOver(Player player, Msg.CSReqReplaceCorpCaptain request)
    {
        var (server, clan) = (player.Server, Clans.Of(player));
        // The previous captain is remembered before Promote changes the ranks, because the chat
        // message and the mail below still need their id.
        var (member, previousCaptain) = (clan.Get(player.Id), clan.Captain);
        // CaptainStatus says who may step in: All admits every member, Vice only vice captains,
        // and any other value nobody.
        var mayTakeOver = clan.Corps.CaptainStatus == Msg.CORPSCAPTAINREPLACE_TYPE.All
            || (clan.Corps.CaptainStatus == Msg.CORPSCAPTAINREPLACE_TYPE.Vice && member.Type == Msg.CORPSMEMBERTYPE.ViceCaptain);
        if (!mayTakeOver || request.NewCaptainId != player.Id || previousCaptain == player.Id)
            throw new RequestRejectedException(Msg.RESULT.CorpsPermissionLimit);

        var price = Tables.CommonCfgInfo.CorpsCaptainReplacedConsumes;
        player.Pay(price);
        Promote(clan, member, Msg.CORPSMEMBERTYPE.Captain);
        // Ends the offer, so that a second member cannot take over from the new captain with the
        // same status.
        clan.Corps.CaptainStatus = Msg.CORPSCAPTAINREPLACE_TYPE.Null;
        server.Notify(clan.MemberIds, new Msg.CSNtfReplaceCorpCaptain { NewCaptainId = player.Id });
        ClanChat.AddMessage(server, clan, Msg.CORPSCHATTYPE.Replace, player.Id, previousCaptain);
        var texts = Tables.GlobalCfgInfo;
        SendMail(
            server, previousCaptain, clan,
            texts.CorpsCaptainReplacedMailTitle, texts.CorpsCaptainReplacedMailContent, texts.CorpsCaptainReplacedMailAwards);
        return new() { NewCaptainId = player.Id, Consumes = { price } };
    }

    /// <summary>Adds an application, unless the player has already applied.</summary>
    internal static void AddApplication(GameServer server, Clan clan, string playerId)
    {
        var applications = clan.Corps.ApplyList;
        if (applications.Any(application => application.Id == playerId))
            return;
        // New applications are added at the end, so the first entry is the oldest. With a limit of
        // 30 and 30 entries, it is rejected to make room, and the list stays at 30.
        if (applications.Count >= Tables.GlobalCfgInfo.CorpsApplyCount)
            Reject(server, clan, applications[0].Id);
        applications.Add(new Msg.CSDTCorpsApplyMember { Id = playerId, Ts = server.Now });
        server.Notify(clan.MemberIds, new Msg.CSNtfApplyCorps { Id = playerId });
    }

    internal static void Admit(GameServer server, Clan clan, string playerId, string officerId)
    {
        // Copied before the new member is added, so that this notification reaches only the
        // others. The new member gets the whole clan or a mail instead.
        var currentMembers = clan.MemberIds.ToList();
        clan.Corps.ApplyList.Remove(clan.Corps.ApplyList.First(application => application.Id == playerId));
        // No rank is set, so the member starts with the enum's default value.
        clan.Corps.Members.Add(new Msg.CSDTCorpsMember { Id = playerId });
        UpdateCard(server, clan, playerId);
        server.Notify(currentMembers, new Msg.CSNtfPlayerJoinCorps { Id = playerId, Join = true });

        // Added first, because the new member gets the chat together with the clan.
        ClanChat.AddMessage(server, clan, Msg.CORPSCHATTYPE.Join, officerId, playerId);
        if (server.Find(playerId) is { } player)
            player.Push(new Msg.CSNtfJoinCorps { Corps = clan.Corps });
        else
            SendMail(server, playerId, clan, Tables.GlobalCfgInfo.JoinCorpsMailTitle, Tables.GlobalCfgInfo.JoinCorpsMailContent);
    }

    /// <summary>
    /// Needs an existing application, as First throws otherwise. The message also goes to the
    /// applicant, who is not among the members, and leaves Join at its default of false, which
    /// marks the refusal.
    /// </summary>
    internal static void Reject(GameServer server, Clan clan, string playerId)
    {
        clan.Corps.ApplyList.Remove(clan.Corps.ApplyList.First(application => application.Id == playerId));
        clan.RemovedPlayers.Add(playerId);
        server.Notify(clan.MemberIds.Append(playerId), new Msg.CSNtfPlayerJoinCorps { Id = playerId });
    }

    /// <summary>Rejects applications that were not answered for days. Captains who are neighbours answer all of them.</summary>
    internal static void RejectOldApplications(GameServer server, Clan clan)
    {
        if (Neighbours.Instance.Find(clan.Captain) != null)
            return;
        // Times are in seconds. With a timeout of 2 days, an application made exactly 172800
        // seconds ago stays, and one made a second earlier is rejected.
        var oldest = server.Now - Tables.GlobalCfgInfo.CorpsApplyTimeOutDays * Calendar.SecondsPerDay;
        // ToList is needed because Reject removes entries from the list that is being searched.
        foreach (var application in clan.Corps.ApplyList.Where(application => application.Ts < oldest).ToList())
            Reject(server, clan, application.Id);
    }

    /// <summary>The player's card shows their clan. Neighbours have no stored card.</summary>
    internal static void UpdateCard(GameServer server, Clan clan, string playerId)
    {
        if (server.Store.Find<Account>(playerId) is { } account)
            (account.Login.Corps.Id, account.Login.Corps.Name) = (clan.Corps.Id, clan.Corps.Name);
    }

    /// <summary>The player keeps their contributions, and gets last week's chest.</summary>
    private static void Remove(GameServer server, Clan clan, string playerId)
    {
        // Runs before the account check, because neighbours are members without an account and
        // have to leave the list too.
        clan.Corps.Members.Remove(clan.Get(playerId));
        if (server.Store.Find<Account>(playerId) is not { } account)
            return;
        var membership = account.Login.Corps;
        // The level is reset below, so the same chest cannot be sent again. The empty id is what
        // Apply and Clans.Create take as being in no clan.
        if (Tables.GetCorpsBox(membership.WeekBoxLevel) is { } chest)
            UnclaimedAwards.Send(server, account, "The clan's chest", Chests.Award(chest.BoxId));
        (membership.Id, membership.Name, membership.WeekBoxLevel) = ("", "", 0);
    }

    /// <summary>
    /// Takes down the clan's recruitment posts, then blanks the stored record. The posts have to go
    /// first, because matching them needs the id in clan.Corps, which is set to null afterwards.
    /// </summary>
    private static void Close(GameServer server, Clan clan)
    {
        var posts = Clans.Book(server).Posts;
        foreach (var post in posts.Where(post => CorpsRecruitInfo.Read(post.Content)?.CorpsId == clan.Corps.Id).ToList())
            posts.Remove(post);
        (clan.Corps, clan.Day, clan.Week, clan.LastApplication) = (null, 0, 0, 0);
        clan.RemovedPlayers.Clear();
    }

    /// <summary>
    /// Keeps a single captain by demoting the current one before the new one is set. Callers make
    /// sure that the member is not already the captain.
    /// </summary>
    private static void Promote(Clan clan, Msg.CSDTCorpsMember member, Msg.CORPSMEMBERTYPE type)
    {
        if (type == Msg.CORPSMEMBERTYPE.Captain)
            clan.Get(clan.Captain).Type = Msg.CORPSMEMBERTYPE.Null;
        member.Type = type;
    }

    private static void SendMail(
        GameServer server, string recipientId, Clan clan, string title, string content, params IEnumerable<Msg.Award> awards)
    {
        // Recipients without an account, such as neighbours, get no mail.
        if (server.Store.Find<Account>(recipientId) is not { } account)
            return;

        // Mails can contain formatting and links. A zero-width space prevents that the clan's name adds its own.
        var name = clan.Corps.Name.Replace("<", "<\u200B");
        Mail.Send(server, account, title, content.Replace("{0}", name), awards);
    }
}
