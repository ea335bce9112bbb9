namespace Skirmish.Home;

/// <summary>Players who play together, from the first invitation until the last one has left.</summary>
public sealed class Team(uint id, Msg.PVPMODE mode)
{
    /// <summary>Restores a team that the previous server process has saved.</summary>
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

    /// <summary>The captain is the first one.</summary>
    public List<string> Members { get; } = [];

    /// <summary>The players by seat number, from 1 on, including bots. The first half of the numbers is one side.</summary>
    public SortedDictionary<uint, string> Seats { get; } = [];

    /// <summary>The captain cannot start until all other members are ready.</summary>
    public HashSet<string> Ready { get; } = [];

    /// <summary>Players whom the captain has removed. They can only return if the captain invites them.</summary>
    public HashSet<string> SentAway { get; } = [];

    /// <summary>Open requests to swap seats.</summary>
    public List<Msg.CSDTRequestChangeSlot> Requests { get; } = [];

    /// <summary>The game that is played in the room. Null for a random one.</summary>
    public Msg.MAPTYPE MapType { get; set; }

    public string Captain => Members[0];
    public uint Size { get; } = (uint)mode.PlaceCount;

    /// <summary>A custom room has both sides, and needs no matchmaking.</summary>
    public bool IsRoom => mode.IsCustom;

    public bool IsFull => FreeSeats.Count() == 0;
    public bool IsReady => Members.Skip(1).All(Ready.Contains);

    private IEnumerable<uint> FreeSeats =>
        Enumerable.Range(1, (int)Size).Select(seat => (uint)seat).Where(seat => !Seats.ContainsKey(seat));

    /// <summary>False for neighbours and other bots.</summary>
    public static bool IsPerson(string id) => !RobotId.Is(id) && Neighbours.Instance.Find(id) == null;

    /// <summary>A bot gives up its place for a human player.</summary>
    public bool HasPlaceFor(string who) => !IsFull || (IsPerson(who) && !Seats.Values.All(IsPerson));

    public uint SeatOf(string who) => Seats.First(seat => seat.Value == who).Key;

    /// <returns>The player's seat.</returns>
    public uint Add(string who)
    {
        Members.Add(who);
        return Sit(who, FreeSeats.First());
    }

    /// <summary>Returns the bot's seat, or 0 if that side is full.</summary>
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

        // Neighbours cannot be captain.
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

    /// <summary>Removes all requests to swap seats that involve the player.</summary>
    public void Forget(string? who) => Requests.RemoveAll(request => request.Requester == who || request.Approver == who);

    private uint Sit(string who, uint seat)
    {
        Seats[seat] = who;
        return seat;
    }
}
