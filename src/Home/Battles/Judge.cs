namespace Skirmish.Home;

/// <summary>
/// The house plays every battle along, from the same words that it tells all machines. So it knows by itself who has done what
/// and how it ended. The game that the house is in may show a battle too: they take turns.
/// </summary>
internal sealed class Judge : IDisposable
{
    // Of sequences in one go. More are only left when a battle goes on after the house was closed.
    private const int MostAtOnce = 100;

    // Seconds in which somebody whose line or program ended is back and does something, if he hurries.
    private const int WayBack = 30;

    // By the players' numbers.
    private readonly Dictionary<uint, Presence> _presences = [];

    public Judge(Msg.CSRspPvpLogin setup) => BattleHost.Aside(() =>
    {
        var info = GameCreateInfo.Create(setup);
        Battle = GameContext.Create(info.MapConfig.Mode);
        Warmupper.WarmupAtOnce(Battle, info);
        Battle.Initialize(info);
        Battle.FrameActionCallback += CountFrames;
        Battle.PlayerFinishCallback += player => PlayerOut?.Invoke(BattleReport.Of(player));
        Battle.FinishCallback += () => End = BattleReport.Of(Battle, Battle.CollectResultData());
        Battle.Start();
    });

    /// <summary>Where everybody fights for himself, some are out before it ends.</summary>
    public event Action<Msg.CSDTEscapeDeath>? PlayerOut;

    public GameContext Battle { get; private set; } = null!;

    /// <summary>Null before the end.</summary>
    public Msg.CSReqPvpEnd? End { get; private set; }

    /// <summary>Counts frames.</summary>
    private sealed class Presence
    {
        /// <summary>He led his fighter himself.</summary>
        public int Own;

        /// <summary>Since he has gone; 0 while he is there.</summary>
        public int Gone;

        /// <summary>He was on his way back, however often.</summary>
        public int Returning;
    }

    private NetworkFrameSynchr Frames => (NetworkFrameSynchr)Battle.FrameSynchr;

    /// <summary>Sees what has been done since the last time.</summary>
    /// <param name="sequences">All from the beginning.</param>
    public void Follow(IReadOnlyList<Msg.CSDTPvpSeq> sequences) => BattleHost.Aside(() =>
    {
        var known = Frames.CompleteSequeceCount;
        for (var i = known; i < Math.Min(sequences.Count, known + MostAtOnce); i++)
            Frames.AddSequence(i, sequences[i].PlayerSeq, 0);
        while (Frames.FrameLeft > 0 && !Battle.Finished)
            Advance();
    });

    /// <summary>He leads his fighter himself, as far as the battle has been seen.</summary>
    public bool IsLed(uint player) => Battle.PlayerMgr.GetPlayer(player)!.IsOnline;

    /// <summary>
    /// The computer has played for him longer than he himself, because he was gone or did nothing. What he needed to come back is
    /// not held against him, as long as he also plays.
    /// </summary>
    /// <param name="excused">Frames that don't count either.</param>
    public bool WasAway(uint player, int excused) =>
        !_presences.TryGetValue(player, out var presence)
        || 2 * presence.Own < Frames.CurrentFrame - Math.Min(presence.Returning, presence.Own) - excused;

    public void Dispose() => BattleHost.Aside(() =>
    {
        Battle.Stop();
        Battle.Uninitialize();
    });

    // As in the game: a frame that fails is told about, and the next one follows.
    private void Advance()
    {
        try
        {
            Battle.UpdateLogic(1);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Battle {Battle.BattleId}, frame {Frames.CurrentFrame}");
        }
    }

    private void CountFrames()
    {
        foreach (var player in Battle.PlayerMgr.PlayerList)
        {
            if (!_presences.TryGetValue(player.ID, out var presence))
                _presences[player.ID] = presence = new();
            if (!player.IsOnline)
            {
                presence.Gone++;
                continue;
            }
            if (presence.Gone * Frames.MsPerFrame <= WayBack * 1000)
                presence.Returning += presence.Gone;
            presence.Gone = 0;
            presence.Own += player.IsCtrling ? 1 : 0;
        }
    }
}
