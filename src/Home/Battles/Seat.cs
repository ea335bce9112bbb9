using System.Net;
using System.Security.Cryptography;

namespace Skirmish.Home;

/// <summary>A person's place in a battle. It stays his while he is away.</summary>
public sealed class Seat
{
    // At once, and in each second after that. Hands and voices manage no more.
    private const double MostCommands = 20;
    private const double CommandRate = 25;
    private const double MostSpeech = 25;
    private const double SpeechRate = 26;

    internal Seat(BattleRelay battle, Msg.PvpPlayerData data) => (Battle, Data) = (battle, data);

    public BattleRelay Battle { get; }
    public Msg.PvpPlayerData Data { get; }

    /// <summary>The number by which he is told of the battle. Only he knows it, so nobody else takes his place.</summary>
    public uint Ticket { get; } = BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(sizeof(uint)));

    /// <summary>Null until he comes.</summary>
    public Peer? Peer { get; private set; }
    public bool IsHere => Peer is { IsOpen: true };

    /// <summary>So many there were when he came, or came back to a house that had closed; null before.</summary>
    internal int? FirstSequence { get; private set; }

    /// <summary>The battle lies ready on his machine.</summary>
    public bool Loaded { get; set; }

    /// <summary>He has seen what it is about.</summary>
    public bool Ready { get; set; }

    /// <summary>The end as his machine has seen it; null before.</summary>
    public Msg.CSReqPvpEnd? Report { get; set; }

    /// <summary>That he is out, and how far he came; null while he fights.</summary>
    internal Msg.CSDTEscapeDeath? Finish { get; set; }

    /// <summary>He has what the battle brought him, and need not come back.</summary>
    internal bool IsSettled { get; set; }

    /// <summary>For his datagrams alone, so that nobody speaks in his name.</summary>
    internal CsMsgCryptor Cryptor { get; } = new() { CryptKey = NewKey() };

    /// <summary>Where his datagrams come from; null until the first.</summary>
    internal SocketAddress? Address { get; set; }

    /// <summary>Datagrams may come twice and overtake each other. Each command counts once.</summary>
    internal ReplayWindow Told { get; private set; } = new();

    internal TokenBucket Commands { get; } = new(MostCommands, CommandRate);
    internal TokenBucket Speech { get; } = new(MostSpeech, SpeechRate);

    /// <summary>
    /// He comes in, for the first time or again. His program may have ended meanwhile, and counts its commands from the beginning:
    /// what still comes from before has another key.
    /// </summary>
    internal void Take(Peer peer)
    {
        if (peer.Seat is { } old && old != this)
            old.Peer = null;
        if (Peer != peer)
            Peer?.Close();
        (Peer, peer.Seat, Address, Told) = (peer, this, null, new());
        FirstSequence ??= Battle.Sequences.Count;
        Cryptor.CryptKey = NewKey();
    }

    private static byte[] NewKey() => RandomNumberGenerator.GetBytes(CsMsgCryptor.BlockSize);
}
