namespace Skirmish.Backend;

/// <content>Look-ups in the stored record of a clan. Its fields are defined in clans.proto.</content>
public sealed partial class Clan
{
    public IEnumerable<string> MemberIds => Corps.Members.Select(member => member.Id);
    public string Captain => Corps.Members.First(member => member.Type == Msg.CORPSMEMBERTYPE.Captain).Id;
    public bool IsFull => Corps.Members.Count >= Level.MemberCount;

    /// <summary>The limits and awards of the clan's level.</summary>
    public Msg.CorpsUpgradeData Level => Tables.GetCorpsLevel(Corps.Level)!;

    /// <summary>Returns null if the player is not a member.</summary>
    public Msg.CSDTCorpsMember? Find(string id) => Corps.Members.FirstOrDefault(member => member.Id == id);

    /// <exception cref="RequestRejectedException">The player is not a member.</exception>
    public Msg.CSDTCorpsMember Get(string id) => Find(id) ?? throw new RequestRejectedException(Msg.RESULT.NotFindPlayer);

    /// <summary>The clan's neighbours who are online at this time.</summary>
    public Neighbour[] AwakeNeighbours(DateTime now) =>
        [.. MemberIds.Select(Neighbours.Instance.Find).OfType<Neighbour>().Where(neighbour => neighbour.IsOnline(now))];

    /// <summary>The clan's entry in lists.</summary>
    public Msg.CSDTBaseCorps Describe() => new()
    {
        Id = Corps.Id, Captain = Captain, Name = Corps.Name, Desc = Corps.Desc, Logo = Corps.Logo, LevelLimit = Corps.LevelLimit,
        MemberCount = (uint)Corps.Members.Count, Level = Corps.Level, AttrList = { Corps.AttrList },
    };
}
