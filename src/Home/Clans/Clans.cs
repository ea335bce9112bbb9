using System.Globalization;

namespace Skirmish.Home;

/// <summary>Creates and finds the clans of the server.</summary>
public static class Clans
{
    private const string BookId = "town";
    private const uint FirstId = 1001;
    private const int Attributes = 3;

    [Answer(Msg.CSMsgID.ReqCreateCorps)]
    public static Msg.CSRspCreateCorps Create(Player player, Msg.CSReqCreateCorps request)
    {
        if (player.Login.Corps.Id != "")
            throw new Refusal(Msg.RESULT.AlreadyJoinCorps);
        if (player.Login.Base.Lvl < Tables.CommonCfgInfo.CorpsLevel)
            throw new Refusal(Msg.RESULT.FunctionNotOpen);
        var (name, desc) = (CheckName(player.Home, request.Name), ClanSettings.CheckDesc(request.Desc));
        var price = Tables.CommonCfgInfo.CorpsConsumes;
        player.Pay(price);

        var level = ClanSettings.CheckLevel(request.LevelLimit);
        var clan = Found(player.Home, player.Id, new() { Name = name, Desc = desc, Logo = request.Logo, LevelLimit = level });
        return new() { Corps = clan.Corps, Consumes = { price } };
    }

    /// <summary>A random choice of clans that have room.</summary>
    [Answer(Msg.CSMsgID.ReqGetBatchCorps)]
    public static Msg.CSRspGetBatchCorps Recommend(Player player)
    {
        var clans = All(player.Home).Where(clan => !clan.IsFull && clan.Find(player.Id) == null).ToArray();
        Random.Shared.Shuffle(clans);
        return new() { Corps = { clans.Take((int)Tables.GlobalCfgInfo.BatchCorpsCount).Select(clan => clan.Describe()) } };
    }

    /// <summary>Searches by number or by part of the name. The best clans come first, also if the player has entered nothing.</summary>
    [Answer(Msg.CSMsgID.ReqCorpsInfo)]
    public static Msg.CSRspCorpsInfo Search(Player player, Msg.CSReqCorpsInfo request)
    {
        var wanted = request.IdOrName.Trim();
        var found = All(player.Home)
            .Where(clan => clan.Corps.Id == wanted || clan.Corps.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase))
            .OrderByDescending(clan => clan.Corps.Level).ThenByDescending(clan => clan.Corps.Contribute);
        return new() { Corps = { found.Take((int)Tables.GlobalCfgInfo.BatchCorpsCount).Select(clan => clan.Describe()) } };
    }

    /// <summary>Called at login, and when members may replace the captain.</summary>
    internal static void Notify(Player player)
    {
        var news = new Msg.CSNtfCorps { Corps = Of(player.Home, player.Id)?.Corps };
        news.RecruitList.AddRange(Book(player.Home).Posts);
        player.Push(news);
    }

    public static ClanBook Book(HomeServer home)
    {
        var book = home.Store.GetOrReplace<ClanBook>(BookId);
        if (book.LastId == 0)
        {
            var known = home.Store.All<Clan>().Select(clan => uint.Parse(clan.Corps.Id, CultureInfo.InvariantCulture)).ToList();
            book.LastId = known.Append(FirstId - 1).Max();
            if (known.Count == 0)
                ClanBots.FoundClans(home);
        }
        return book;
    }

    public static List<Clan> All(HomeServer home)
    {
        _ = Book(home);
        return home.Store.All<Clan>();
    }

    /// <summary>Returns null if the player is in no clan.</summary>
    public static Clan? Of(HomeServer home, string id) => home.Store.Find<Account>(id) is { } account
        ? home.Store.Find<Clan>(account.Login.Corps.Id)
        : All(home).Find(clan => clan.Find(id) != null);

    /// <exception cref="Refusal">The player is in no clan, or their rank does not allow the request.</exception>
    internal static Clan Of(Player player, Msg.CORPSPRIVILEGETYPE needed = Msg.CORPSPRIVILEGETYPE.Null)
    {
        var clan = Of(player.Home, player.Id) ?? throw new Refusal(Msg.RESULT.CorpsNotExist);
        return needed == Msg.CORPSPRIVILEGETYPE.Null || Tables.HasCorpsPrivilege(clan.Get(player.Id).Type, needed)
            ? clan : throw new Refusal(Msg.RESULT.CorpsPermissionLimit);
    }

    /// <exception cref="Refusal">
    /// The name is too long, not allowed or taken by another clan. It must have a letter, because clans are also found by number.
    /// </exception>
    /// <param name="own">The clan that is renamed. The new name may be similar to its old one.</param>
    internal static string CheckName(HomeServer home, string wanted, Clan? own = null)
    {
        var name = TextRules.Check(wanted, Tables.CommonCfgInfo.UsrNameMaxLen);
        if (!name.Any(char.IsLetter))
            throw new Refusal(Msg.RESULT.NoLvlname);
        return All(home).Exists(clan => clan.Corps.Id != own?.Corps.Id && TextRules.LookAlike(clan.Corps.Name, name))
            ? throw new Refusal(Msg.RESULT.CorpsNameAlreadyExist) : name;
    }

    internal static Clan Found(HomeServer home, string captain, Msg.CSDTCorps corps)
    {
        corps.Id = (++Book(home).LastId).ToString(CultureInfo.InvariantCulture);
        corps.Level = 1;
        corps.AttrList.AddRange(new uint[Attributes]);
        corps.Members.Add(new Msg.CSDTCorpsMember { Id = captain, Type = Msg.CORPSMEMBERTYPE.Captain });
        var clan = home.Store.Get<Clan>(corps.Id);
        (clan.Corps, clan.Day, clan.Week) = (corps, home.Calendar.Today.DayNumber, home.Calendar.WeekIndex);
        Membership.UpdateCard(home, clan, captain);
        return clan;
    }
}
