namespace Skirmish.Home;

public sealed partial class Clan
{
    public IEnumerable<string> People => Corps.Members.Select(member => member.Id);
    public string Captain => Corps.Members.First(member => member.Type == Msg.CORPSMEMBERTYPE.Captain).Id;
    public bool IsFull => Corps.Members.Count >= Level.MemberCount;

    /// <summary>What its level is good for.</summary>
    public Msg.CorpsUpgradeData Level => Tables.GetCorpsLevel(Corps.Level)!;

    /// <summary>Null for others.</summary>
    public Msg.CSDTCorpsMember? Find(string id) => Corps.Members.FirstOrDefault(member => member.Id == id);

    /// <exception cref="Refusal">He is none of its members.</exception>
    public Msg.CSDTCorpsMember Get(string id) => Find(id) ?? throw new Refusal(Msg.RESULT.NotFindPlayer);

    /// <summary>Those of its neighbours who are not asleep.</summary>
    public Neighbour[] NeighboursAbout(DateTime now) =>
        [.. People.Select(Neighbours.Instance.Find).OfType<Neighbour>().Where(neighbour => neighbour.IsAbout(now))];

    /// <summary>As lists tell of it.</summary>
    public Msg.CSDTBaseCorps Describe() => new()
    {
        Id = Corps.Id, Captain = Captain, Name = Corps.Name, Desc = Corps.Desc, Logo = Corps.Logo, LevelLimit = Corps.LevelLimit,
        MemberCount = (uint)Corps.Members.Count, Level = Corps.Level, AttrList = { Corps.AttrList },
    };
}
