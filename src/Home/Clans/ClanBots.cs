namespace Skirmish.Home;

/// <summary>Simulates neighbours in clans: they have clans of their own, apply to those of players, and contribute to both.</summary>
public sealed class ClanBots(HomeServer home)
{
    // Seconds between two applications to the same clan, and before the first one.
    private const long ApplicationInterval = 60 * 60;
    private const long FirstApplicationDelay = 30;

    // Leaves places for players.
    private const int MaxNeighbours = 6;

    // Seconds until a captain who is a neighbour answers an application.
    private const long AnswerDelay = 5;

    private Interval _interval = new(seconds: 5);

    // While a player of the clan is online, one of its neighbours contributes per interval, as if after a battle.
    private Interval _contributionInterval = new(seconds: 10 * 60);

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
                ClanContributions.Add(home, founded, member, DailyContribution());
            SpendAttributePoints(home, founded);
            ClanChat.Post(home, founded, clan.Members[0], clan.Post);
        }
    }

    /// <summary>Adds the daily contributions of the neighbours in a clan.</summary>
    internal static void AddDailyContributions(HomeServer home, Clan clan)
    {
        foreach (var neighbour in clan.MemberIds.Where(IsNeighbour).ToList())
        {
            ClanContributions.Add(home, clan, neighbour, DailyContribution());
            if (Random.Shared.Next(2) == 0)
                ClanContributions.CountWin(home, clan, neighbour);
        }
        if (IsNeighbour(clan.Captain))
            SpendAttributePoints(home, clan);
    }

    internal void Update()
    {
        if (!home.Players.Any() || !_interval.IsDue(home.Now))
            return;
        var isContributionDue = _contributionInterval.IsDue(home.Now);
        foreach (var clan in Clans.All(home))
        {
            var hasPlayerOnline = home.Players.Any(player => clan.Find(player.Id) != null);
            if (IsNeighbour(clan.Captain))
                AnswerApplications(clan);
            else if (hasPlayerOnline)
                Apply(clan);
            if (hasPlayerOnline && isContributionDue)
                Contribute(clan);
        }
    }

    private static uint DailyContribution() => (uint)Random.Shared.Next(2, 9) * 5;

    private static bool IsNeighbour(string id) => Neighbours.Instance.Find(id) != null;

    /// <summary>Spends the clan's free attribute points evenly.</summary>
    private static void SpendAttributePoints(HomeServer home, Clan clan)
    {
        var attributes = clan.Corps.AttrList;
        var free = clan.Level.Attr - attributes.Sum(points => points);
        if (free <= 0)
            return;
        for (; free > 0; free--)
            attributes[attributes.IndexOf(attributes.Min())]++;
        home.Notify(clan.MemberIds, new Msg.CSNtfModifyCorpsData
        {
            Type = Msg.CORPSMODIFYTYPE.Attr, PlayerId = clan.Captain, AttrList = { attributes },
        });
    }

    private static IEnumerable<string> MembersAndApplicants(Clan clan) =>
        clan.MemberIds.Concat(clan.Corps.ApplyList.Select(application => application.Id));

    private void AnswerApplications(Clan clan)
    {
        if (clan.Corps.ApplyList.Count == 0)
            return;

        // If the clan has no players, its day and week may not have begun yet.
        ClanContributions.BeginClanDay(home, clan);
        foreach (var application in clan.Corps.ApplyList.Where(application => Math.Abs(home.Now - application.Ts) >= AnswerDelay).ToList())
        {
            if (clan.IsFull || Clans.Of(home, application.Id) != null)
                Membership.Reject(home, clan, application.Id);
            else
                Membership.Admit(home, clan, application.Id, clan.Captain);
        }
    }

    private void Contribute(Clan clan)
    {
        if (clan.AwakeNeighbours(home.Calendar.Now) is not { Length: > 0 } awake)
            return;
        var playerId = awake[Random.Shared.Next(awake.Length)].Id;
        ClanContributions.Add(home, clan, playerId, Tables.CommonCfgInfo.CorpsPvpContribute);
        if (Random.Shared.Next(2) == 0)
            ClanContributions.CountWin(home, clan, playerId);
    }

    private void Apply(Clan clan)
    {
        if (clan.LastCaller == 0 || clan.LastCaller > home.Now)
            clan.LastCaller = home.Now - ApplicationInterval + FirstApplicationDelay;
        var neighbours = MembersAndApplicants(clan).Count(IsNeighbour);
        if (clan.LastCaller + ApplicationInterval > home.Now || neighbours >= MaxNeighbours || clan.IsFull)
            return;

        clan.LastCaller = home.Now;
        var taken = Clans.All(home).SelectMany(MembersAndApplicants).Concat(clan.SentAway);
        var free = Neighbours.Instance.People.Where(neighbour => neighbour.Level >= clan.Corps.LevelLimit)
            .Select(neighbour => neighbour.Id).Except(taken).ToArray();
        if (free.Length > 0)
            Membership.AddApplication(home, clan, free[Random.Shared.Next(free.Length)]);
    }
}
