namespace Skirmish.Backend;

/// <summary>Players who play together, from the first invitation until the last one has left.</summary>
public sealed class Team(uint id, Msg.PVPMODE mode)
{
    /// <summary>Restores a team that the previous server process has saved.</summary>
    internal Team(KeptTeam saved) : this(saved.Team.TeamId, saved.Team.Mode)
    {
        Members.AddRange(saved.Team.Ids);
        foreach (var (seat, playerId) in saved.Team.Slots)
            Seats[seat] = playerId;
        Ready.UnionWith(saved.Team.ReadyIds);
        Kicked.UnionWith(saved.RemovedPlayers);
        MapType = saved.Team.MapType;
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
    public HashSet<string> Kicked { get; } = [];

    /// <summary>Open requests to swap seats.</summary>
    public List<Msg.CSDTRequestChangeSlot> Requests { get; } = [];

    /// <summary>The game type that is played in the room. <see cref="Msg.MAPTYPE.Null"/> for a random one.</summary>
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
    public static bool IsHuman(string id) => !RobotId.Is(id) && Neighbours.Instance.Find(id) == null;

    /// <summary>A bot gives up its place for a human player.</summary>
    public bool HasPlaceFor(string playerId) => !IsFull || (IsHuman(playerId) && !Seats.Values.All(IsHuman));

    public uint SeatOf(string playerId) => Seats.First(seat => seat.Value == playerId).Key;

    /// <returns>The player's seat.</returns>
    public uint Add(string playerId)
    {
        Members.Add(playerId);
        return AssignSeat(playerId, FreeSeats.First());
    }

    /// <summary>Returns the bot's seat, or 0 if that side is full.</summary>
    public uint AddRobot(Msg.SLOTDIRTYPE side)
    {
        var seat = FreeSeats.FirstOrDefault(seat => seat <= Size / 2 == (side == Msg.SLOTDIRTYPE.Up));
        return seat == 0 ? 0 : AssignSeat(RobotId.At(seat), seat);
    }

    public void Remove(string playerId)
    {
        Seats.Remove(SeatOf(playerId));
        Members.Remove(playerId);
        Ready.Remove(playerId);
        RemoveRequests(playerId);

        // Neighbours cannot be captain.
        if (Members.FindIndex(IsHuman) is > 0 and var successor)
        {
            Members.Insert(0, Members[successor]);
            Members.RemoveAt(successor + 1);
        }
    }

    public void Swap(uint from, uint to)
    {
        var (player, otherPlayer) = (Seats[from], Seats.GetValueOrDefault(to));
        Seats.Remove(from);

        // The ID of a bot contains its seat, so that all bots of the room have different ones.
        if (otherPlayer != null)
            Seats[from] = RobotId.Is(otherPlayer) ? RobotId.At(from) : otherPlayer;
        Seats[to] = player;
        RemoveRequests(player);
        RemoveRequests(otherPlayer);
    }

    /// <summary>Removes all requests to swap seats that involve the player.</summary>
    public void RemoveRequests(string? playerId) =>
        Requests.RemoveAll(request => request.Requester == playerId || request.Approver == playerId);

    private uint AssignSeat(string playerId, uint seat)
    {
        Seats[seat] = playerId;
        return seat;
    }
}
