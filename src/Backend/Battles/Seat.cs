using System.Net;
using System.Security.Cryptography;

namespace Skirmish.Backend;

/// <summary>A human player's place in a battle. It is kept while the player is disconnected.</summary>
public sealed class Seat
{
    // Rate limits. Normal clients stay below them.
    private const double CommandBurst = 20;
    private const double CommandsPerSecond = 25;
    private const double VoiceBurst = 25;
    private const double VoicePerSecond = 26;

    internal Seat(BattleRelay battle, Msg.PvpPlayerData data) => (Battle, Data) = (battle, data);

    public BattleRelay Battle { get; }
    public Msg.PvpPlayerData Data { get; }

    /// <summary>
    /// The battle ID that this player logs in with. It is random and different for each player, so that other players cannot take the seat.
    /// </summary>
    public uint Ticket { get; } = BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(sizeof(uint)));

    /// <summary>Null until the player joins.</summary>
    public Peer? Peer { get; private set; }
    public bool IsConnected => Peer is { IsOpen: true };

    /// <summary>
    /// The number of completed command sequences of the battle when the player joined, or rejoined after a restart of the server. Null
    /// before.
    /// </summary>
    internal int? FirstSequence { get; private set; }

    /// <summary>The client has loaded the battle.</summary>
    public bool Loaded { get; set; }

    /// <summary>The client has finished the introduction.</summary>
    public bool Ready { get; set; }

    /// <summary>The result of the client's simulation. Null before its end.</summary>
    public Msg.CSReqPvpEnd? Report { get; set; }

    /// <summary>The player's own result in a free-for-all battle. Null until the player is out.</summary>
    internal Msg.CSDTEscapeDeath? Finish { get; set; }

    /// <summary>The player has their result, and does not need to return to the battle.</summary>
    internal bool IsSettled { get; set; }

    /// <summary>Each player has their own key for datagrams, so that players cannot send commands for each other.</summary>
    internal CsMsgCryptor Cryptor { get; } = new() { CryptKey = NewKey() };

    /// <summary>The address that the player's datagrams come from. Null until the first one arrives.</summary>
    internal SocketAddress? Address { get; set; }

    /// <summary>Detects repeated commands, because datagrams may arrive twice or out of order.</summary>
    internal ReplayWindow CommandNumbers { get; private set; } = new();

    /// <summary>The ids of the players whose voice messages this player does not want to hear.</summary>
    internal HashSet<string> Ignored { get; set; } = [];

    internal TokenBucket Commands { get; } = new(CommandBurst, CommandsPerSecond);
    internal TokenBucket Voice { get; } = new(VoiceBurst, VoicePerSecond);

    /// <summary>
    /// Called when the player joins or rejoins. A restarted client numbers its commands from the beginning, so the server forgets the old
    /// numbers. The new key invalidates datagrams that are still on the way.
    /// </summary>
    internal void Connect(Peer peer)
    {
        if (peer.Seat is { } previousSeat && previousSeat != this)
            previousSeat.Peer = null;
        if (Peer != peer)
            Peer?.Close();
        (Peer, peer.Seat, Address, CommandNumbers) = (peer, this, null, new());
        FirstSequence ??= Battle.Sequences.Count;
        Cryptor.CryptKey = NewKey();
    }

    private static byte[] NewKey() => RandomNumberGenerator.GetBytes(CsMsgCryptor.BlockSize);
}
