namespace Skirmish.Home;

/// <summary>People who play together, from the first invitation until the last one has left.</summary>
public sealed class Team(uint id, Msg.PVPMODE mode)
{
    /// <summary>As the last house has noted it.</summary>
    internal Team(KeptTeam kept) : this(kept.Team.TeamId, kept.Team.Mode)
    {
        Members.AddRange(kept.Team.Ids);
        foreach (var (seat, who) in kept.Team.Slots)
            Seats[seat] = who;
        Ready.UnionWith(kept.Team.ReadyIds);
        SentAway.UnionWith(kept.SentAway);
        MapType = kept.Team.MapType;
    }

    public uint Id => id;
    public Msg.PVPMODE Mode => mode;

    /// <summary>The captain first.</summary>
    public List<string> Members { get; } = [];

    /// <summary>Who sits where, from 1 on, computer players included. A side has one half of the numbers.</summary>
    public SortedDictionary<uint, string> Seats { get; } = [];

    /// <summary>Whoever has not said so holds up the captain.</summary>
    public HashSet<string> Ready { get; } = [];

    /// <summary>The captain wants them back only if he invites them himself.</summary>
    public HashSet<string> SentAway { get; } = [];

    /// <summary>Who would like to sit where somebody else does.</summary>
    public List<Msg.CSDTRequestChangeSlot> Requests { get; } = [];

    /// <summary>What is played in the room; null for a surprise.</summary>
    public Msg.MAPTYPE MapType { get; set; }

    public string Captain => Members[0];
    public uint Size { get; } = (uint)mode.PlaceCount;

    /// <summary>Both sides sit in it, and it waits for nobody else.</summary>
    public bool IsRoom => mode.IsCustom;

    public bool IsFull => FreeSeats.Count() == 0;
    public bool IsReady => Members.Skip(1).All(Ready.Contains);

    private IEnumerable<uint> FreeSeats =>
        Enumerable.Range(1, (int)Size).Select(seat => (uint)seat).Where(seat => !Seats.ContainsKey(seat));

    /// <summary>Not somebody whom the computer plays.</summary>
    public static bool IsPerson(string id) => !RobotId.Is(id) && Neighbours.Instance.Find(id) == null;

    /// <summary>Whom the computer plays gives up his place for somebody who comes himself.</summary>
    public bool HasPlaceFor(string who) => !IsFull || (IsPerson(who) && !Seats.Values.All(IsPerson));

    public uint SeatOf(string who) => Seats.First(seat => seat.Value == who).Key;

    /// <returns>Where he sits.</returns>
    public uint Add(string who)
    {
        Members.Add(who);
        return Sit(who, FreeSeats.First());
    }

    /// <summary>0 when that side is full.</summary>
    public uint AddRobot(Msg.SLOTDIRTYPE side)
    {
        var seat = FreeSeats.FirstOrDefault(seat => seat <= Size / 2 == (side == Msg.SLOTDIRTYPE.Up));
        return seat == 0 ? 0 : Sit(RobotId.At(seat), seat);
    }

    public void Remove(string who)
    {
        Seats.Remove(SeatOf(who));
        Members.Remove(who);
        Ready.Remove(who);
        Forget(who);

        // Neighbours come along, they do not lead.
        if (Members.FindIndex(IsPerson) is > 0 and var heir)
        {
            Members.Insert(0, Members[heir]);
            Members.RemoveAt(heir + 1);
        }
    }

    public void Swap(uint from, uint to)
    {
        var (mover, holder) = (Seats[from], Seats.GetValueOrDefault(to));
        Seats.Remove(from);
        if (holder != null)
            Seats[from] = holder;
        Seats[to] = mover;
        Forget(mover);
        Forget(holder);
    }

    /// <summary>He has nothing to do with an exchange any more.</summary>
    public void Forget(string? who) => Requests.RemoveAll(request => request.Requester == who || request.Approver == who);

    private uint Sit(string who, uint seat)
    {
        Seats[seat] = who;
        return seat;
    }
}
