using System.Globalization;

namespace Skirmish.Backend;

/// <summary>Creates and finds the clans of the server.</summary>
public static class Clans
{
    private const string BookId = "town";
    private const uint FirstId = 1001;
    private const int Attributes = 3;

    [RequestHandler(Msg.CSMsgID.ReqCreateCorps)]
    public static Msg.CSRspCreateCorps Create(Player player, Msg.CSReqCreateCorps request)
    {
        if (player.Login.Corps.Id != "")
            throw new RequestRejectedException(Msg.RESULT.AlreadyJoinCorps);
        if (player.Login.Base.Lvl < Tables.CommonCfgInfo.CorpsLevel)
            throw new RequestRejectedException(Msg.RESULT.FunctionNotOpen);
        var (name, desc) = (CheckName(player.Server, request.Name), ClanSettings.CheckDesc(request.Desc));
        var price = Tables.CommonCfgInfo.CorpsConsumes;
        player.Pay(price);

        var level = ClanSettings.CheckLevel(request.LevelLimit);
        var clan = CreateClan(player.Server, player.Id, new() { Name = name, Desc = desc, Logo = request.Logo, LevelLimit = level });
        return new() { Corps = clan.Corps, Consumes = { price } };
    }

    /// <summary>A random choice of clans that have room.</summary>
    [RequestHandler(Msg.CSMsgID.ReqGetBatchCorps)]
    public static Msg.CSRspGetBatchCorps Recommend(Player player)
    {
        var clans = All(player.Server).Where(clan => !clan.IsFull && clan.Find(player.Id) == null).ToArray();
        Random.Shared.Shuffle(clans);
        return new() { Corps = { clans.Take((int)Tables.GlobalCfgInfo.BatchCorpsCount).Select(clan => clan.Describe()) } };
    }

    /// <summary>Searches by number or by part of the name. The best clans come first, and are listed if the search text is empty.</summary>
    [RequestHandler(Msg.CSMsgID.ReqCorpsInfo)]
    public static Msg.CSRspCorpsInfo Search(Player player, Msg.CSReqCorpsInfo request)
    {
        var searchText = request.IdOrName.Trim();
        var matches = All(player.Server)
            .Where(clan => clan.Corps.Id == searchText || clan.Corps.Name.Contains(searchText, StringComparison.OrdinalIgnoreCase))
            .OrderByDescending(clan => clan.Corps.Level).ThenByDescending(clan => clan.Corps.Contribute);
        return new() { Corps = { matches.Take((int)Tables.GlobalCfgInfo.BatchCorpsCount).Select(clan => clan.Describe()) } };
    }

    /// <summary>Called at login, and when members may replace the captain.</summary>
    internal static void Notify(Player player)
    {
        var notification = new Msg.CSNtfCorps { Corps = Of(player.Server, player.Id)?.Corps };
        notification.RecruitList.AddRange(Book(player.Server).Posts);
        player.Push(notification);
    }

    public static ClanBook Book(GameServer server)
    {
        var book = server.Store.GetOrReplace<ClanBook>(BookId);
        if (book.LastId == 0)
        {
            var clanIds = server.Store.All<Clan>().Select(clan => uint.Parse(clan.Corps.Id, CultureInfo.InvariantCulture)).ToList();
            book.LastId = clanIds.Append(FirstId - 1).Max();
            if (clanIds.Count == 0)
                ClanBots.CreateClans(server);
        }
        return book;
    }

    public static List<Clan> All(GameServer server)
    {
        _ = Book(server);
        return server.Store.All<Clan>();
    }

    /// <summary>Returns null if the player is in no clan.</summary>
    public static Clan? Of(GameServer server, string id) => server.Store.Find<Account>(id) is { } account
        ? server.Store.Find<Clan>(account.Login.Corps.Id)
        : All(server).Find(clan => clan.Find(id) != null);

    /// <exception cref="RequestRejectedException">The player is in no clan, or their rank does not allow the request.</exception>
    internal static Clan Of(Player player, Msg.CORPSPRIVILEGETYPE privilege = Msg.CORPSPRIVILEGETYPE.Null)
    {
        var clan = Of(player.Server, player.Id) ?? throw new RequestRejectedException(Msg.RESULT.CorpsNotExist);
        return privilege == Msg.CORPSPRIVILEGETYPE.Null || Tables.HasCorpsPrivilege(clan.Get(player.Id).Type, privilege)
            ? clan : throw new RequestRejectedException(Msg.RESULT.CorpsPermissionLimit);
    }

    /// <exception cref="RequestRejectedException">
    /// The name is too long, not allowed or taken by another clan. It must have a letter, because clans are also found by number.
    /// </exception>
    /// <param name="renamedClan">The clan that is renamed. The new name may be similar to its old one.</param>
    internal static string CheckName(GameServer server, string requestedName, Clan? renamedClan = null)
    {
        var name = TextRules.Check(requestedName, Tables.CommonCfgInfo.UsrNameMaxLen);
        if (!name.Any(char.IsLetter))
            throw new RequestRejectedException(Msg.RESULT.NoLvlname);
        return All(server).Exists(clan => clan.Corps.Id != renamedClan?.Corps.Id && TextRules.LookAlike(clan.Corps.Name, name))
            ? throw new RequestRejectedException(Msg.RESULT.CorpsNameAlreadyExist) : name;
    }

    internal static Clan CreateClan(GameServer server, string captain, Msg.CSDTCorps corps)
    {
        corps.Id = (++Book(server).LastId).ToString(CultureInfo.InvariantCulture);
        corps.Level = 1;
        corps.AttrList.AddRange(new uint[Attributes]);
        corps.Members.Add(new Msg.CSDTCorpsMember { Id = captain, Type = Msg.CORPSMEMBERTYPE.Captain });
        var clan = server.Store.Get<Clan>(corps.Id);
        (clan.Corps, clan.Day, clan.Week) = (corps, server.Calendar.Today.DayNumber, server.Calendar.WeekIndex);
        Membership.UpdateCard(server, clan, captain);
        return clan;
    }
}
