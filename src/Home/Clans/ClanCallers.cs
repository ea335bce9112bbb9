namespace Skirmish.Home;

/// <summary>Simulates neighbours in clans: they have clans of their own, apply to those of players, and contribute to both.</summary>
public sealed class ClanCallers(HomeServer home)
{
    // Seconds between two applications to the same clan, and before the first one.
    private const long Pause = 60 * 60;
    private const long FirstPause = 30;

    // Leaves places for players.
    private const int MostGuests = 6;

    // Seconds until a captain who is a neighbour answers an application.
    private const long TimeToThink = 5;

    private Rhythm _rhythm = new(seconds: 5);

    // While a player of the clan is online, one of its neighbours contributes per interval, as if after a battle.
    private Rhythm _rounds = new(seconds: 10 * 60);

    /// <summary>Creates the clans that exist from the beginning.</summary>
    internal static void FoundClans(HomeServer home)
    {
        foreach (var clan in Neighbours.Instance.Clans)
        {
            var corps = new Msg.CSDTCorps { Name = clan.Name, Desc = clan.Desc, Logo = clan.Logo, LevelLimit = clan.LevelLimit };
            var founded = Clans.Found(home, clan.Members[0], corps);
            founded.Corps.Level = clan.Level;
            founded.Corps.Members.Add(clan.Members.Skip(1).Select(id => new Msg.CSDTCorpsMember { Id = id }));
            foreach (var member in clan.Members)
                ClanWork.Add(home, founded, member, ThreadOfDay());
            Build(home, founded);
            ClanTalk.Post(home, founded, clan.Members[0], clan.Post);
        }
    }

    /// <summary>Adds the daily contributions of the neighbours in a clan.</summary>
    internal static void Work(HomeServer home, Clan clan)
    {
        foreach (var neighbour in clan.People.Where(IsNeighbour).ToList())
        {
            ClanWork.Add(home, clan, neighbour, ThreadOfDay());
            if (Random.Shared.Next(2) == 0)
                ClanWork.CountWin(home, clan, neighbour);
        }
        if (IsNeighbour(clan.Captain))
            Build(home, clan);
    }

    internal void Update()
    {
        if (!home.Players.Any() || !_rhythm.IsDue(home.Now))
            return;
        var isNewRound = _rounds.IsDue(home.Now);
        foreach (var clan in Clans.All(home))
        {
            var isWatched = home.Players.Any(player => clan.Find(player.Id) != null);
            if (IsNeighbour(clan.Captain))
                AnswerWishes(clan);
            else if (isWatched)
                Knock(clan);
            if (isWatched && isNewRound)
                Play(clan);
        }
    }

    private static uint ThreadOfDay() => (uint)Random.Shared.Next(2, 9) * 5;

    private static bool IsNeighbour(string id) => Neighbours.Instance.Find(id) != null;

    /// <summary>Spends the clan's free attribute points evenly.</summary>
    private static void Build(HomeServer home, Clan clan)
    {
        var rooms = clan.Corps.AttrList;
        var plans = clan.Level.Attr - rooms.Sum(points => points);
        if (plans <= 0)
            return;
        for (; plans > 0; plans--)
            rooms[rooms.IndexOf(rooms.Min())]++;
        home.Tell(clan.People, new Msg.CSNtfModifyCorpsData { Type = Msg.CORPSMODIFYTYPE.Attr, PlayerId = clan.Captain, AttrList = { rooms } });
    }

    /// <summary>Members and applicants.</summary>
    private static IEnumerable<string> PeopleAround(Clan clan) => clan.People.Concat(clan.Corps.ApplyList.Select(wish => wish.Id));

    private void AnswerWishes(Clan clan)
    {
        if (clan.Corps.ApplyList.Count == 0)
            return;

        // If the clan has no players, its day and week may not have begun yet.
        ClanWork.Turn(home, clan);
        foreach (var wish in clan.Corps.ApplyList.Where(wish => Math.Abs(home.Now - wish.Ts) >= TimeToThink).ToList())
        {
            if (clan.IsFull || Clans.Of(home, wish.Id) != null)
                Membership.TurnAway(home, clan, wish.Id);
            else
                Membership.Admit(home, clan, wish.Id, clan.Captain);
        }
    }

    private void Play(Clan clan)
    {
        if (clan.NeighboursAbout(home.Calendar.Now) is not { Length: > 0 } about)
            return;
        var who = about[Random.Shared.Next(about.Length)].Id;
        ClanWork.Add(home, clan, who, Tables.CommonCfgInfo.CorpsPvpContribute);
        if (Random.Shared.Next(2) == 0)
            ClanWork.CountWin(home, clan, who);
    }

    private void Knock(Clan clan)
    {
        if (clan.LastCaller == 0 || clan.LastCaller > home.Now)
            clan.LastCaller = home.Now - Pause + FirstPause;
        var guests = PeopleAround(clan).Count(IsNeighbour);
        if (clan.LastCaller + Pause > home.Now || guests >= MostGuests || clan.IsFull)
            return;

        clan.LastCaller = home.Now;
        var busy = Clans.All(home).SelectMany(PeopleAround).Concat(clan.SentAway);
        var free = Neighbours.Instance.People.Where(neighbour => neighbour.Level >= clan.Corps.LevelLimit)
            .Select(neighbour => neighbour.Id).Except(busy).ToArray();
        if (free.Length > 0)
            Membership.Knock(home, clan, free[Random.Shared.Next(free.Length)]);
    }
}
