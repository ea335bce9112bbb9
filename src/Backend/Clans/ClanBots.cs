namespace Skirmish.Backend;

/// <summary>Simulates neighbours in clans: they have clans of their own, apply to those of players, and contribute to both.</summary>
public sealed class ClanBots(GameServer server)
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

    /// <summary>Creates the clans of neighbours on a new server.</summary>
    internal static void CreateClans(GameServer server)
    {
        foreach (var clan in Neighbours.Instance.Clans)
        {
            var corps = new Msg.CSDTCorps { Name = clan.Name, Desc = clan.Desc, Logo = clan.Logo, LevelLimit = clan.LevelLimit };
            var created = Clans.CreateClan(server, clan.Members[0], corps);
            created.Corps.Level = clan.Level;
            created.Corps.Members.Add(clan.Members.Skip(1).Select(id => new Msg.CSDTCorpsMember { Id = id }));
            foreach (var member in clan.Members)
                ClanContributions.Add(server, created, member, DailyContribution());
            SpendAttributePoints(server, created);
            ClanChat.Post(server, created, clan.Members[0], clan.Post);
        }
    }

    /// <summary>Adds the daily contributions of the neighbours in a clan.</summary>
    internal static void AddDailyContributions(GameServer server, Clan clan)
    {
        foreach (var neighbour in clan.MemberIds.Where(IsNeighbour).ToList())
        {
            ClanContributions.Add(server, clan, neighbour, DailyContribution());
            if (Random.Shared.Next(2) == 0)
                ClanContributions.CountWin(server, clan, neighbour);
        }
        if (IsNeighbour(clan.Captain))
            SpendAttributePoints(server, clan);
    }

    internal void Update()
    {
        if (!server.Players.Any() || !_interval.IsDue(server.Now))
            return;
        var isContributionDue = _contributionInterval.IsDue(server.Now);
        foreach (var clan in Clans.All(server))
        {
            var hasPlayerOnline = server.Players.Any(player => clan.Find(player.Id) != null);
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
    private static void SpendAttributePoints(GameServer server, Clan clan)
    {
        var attributes = clan.Corps.AttrList;
        var unspent = clan.Level.Attr - attributes.Sum(points => points);
        if (unspent <= 0)
            return;
        for (; unspent > 0; unspent--)
            attributes[attributes.IndexOf(attributes.Min())]++;
        server.Notify(clan.MemberIds, new Msg.CSNtfModifyCorpsData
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
        ClanContributions.BeginClanDay(server, clan);
        var pending = clan.Corps.ApplyList.Where(application => Math.Abs(server.Now - application.Ts) >= AnswerDelay).ToList();
        foreach (var application in pending)
        {
            if (clan.IsFull || Clans.Of(server, application.Id) != null)
                Membership.Reject(server, clan, application.Id);
            else
                Membership.Admit(server, clan, application.Id, clan.Captain);
        }
    }

    private void Contribute(Clan clan)
    {
        if (clan.AwakeNeighbours(server.Calendar.Now) is not { Length: > 0 } contributors)
            return;
        var playerId = contributors[Random.Shared.Next(contributors.Length)].Id;
        ClanContributions.Add(server, clan, playerId, Tables.CommonCfgInfo.CorpsPvpContribute);
        if (Random.Shared.Next(2) == 0)
            ClanContributions.CountWin(server, clan, playerId);
    }

    private void Apply(Clan clan)
    {
        if (clan.LastApplication == 0 || clan.LastApplication > server.Now)
            clan.LastApplication = server.Now - ApplicationInterval + FirstApplicationDelay;
        var neighbours = MembersAndApplicants(clan).Count(IsNeighbour);
        if (clan.LastApplication + ApplicationInterval > server.Now || neighbours >= MaxNeighbours || clan.IsFull)
            return;

        clan.LastApplication = server.Now;
        var excluded = Clans.All(server).SelectMany(MembersAndApplicants).Concat(clan.RemovedPlayers);
        var candidates = Neighbours.Instance.People.Where(neighbour => neighbour.Level >= clan.Corps.LevelLimit)
            .Select(neighbour => neighbour.Id).Except(excluded).ToArray();
        if (candidates.Length > 0)
            Membership.AddApplication(server, clan, candidates[Random.Shared.Next(candidates.Length)]);
    }
}
