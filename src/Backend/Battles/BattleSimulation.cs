namespace Skirmish.Backend;

/// <summary>
/// The server's own simulation of a battle, which gets the same commands as the clients. Its result counts, so clients cannot cheat. The
/// client that runs the server may show a battle at the same time: <see cref="BattleHost.RunIsolated"/> keeps them apart.
/// </summary>
internal sealed class BattleSimulation : IDisposable
{
    // Only a battle that continues after a restart has more than this to catch up.
    private const int MaxSequencesPerFrame = 100;

    // Players whose connection or program ended need up to this many seconds to return.
    private const int ReconnectSeconds = 30;

    // By player index.
    private readonly Dictionary<uint, FrameCounts> _frameCounts = [];

    public BattleSimulation(Msg.CSRspPvpLogin setup) => BattleHost.RunIsolated(() =>
    {
        var info = GameCreateInfo.Create(setup);
        Battle = GameContext.Create(info.MapConfig.Mode);
        Warmupper.WarmupAtOnce(Battle, info);
        Battle.Initialize(info);
        Battle.FrameActionCallback += CountFrames;
        Battle.PlayerFinishCallback += player => PlayerOut?.Invoke(BattleReport.Of(player));
        Battle.FinishCallback += () => Result = BattleReport.Of(Battle, Battle.CollectResultData());
        Battle.Start();
    });

    /// <summary>Raised in free-for-all battles when a player is out before the end.</summary>
    public event Action<Msg.CSDTEscapeDeath>? PlayerOut;

    public GameContext Battle { get; private set; } = null!;

    /// <summary>Null before the end.</summary>
    public Msg.CSReqPvpEnd? Result { get; private set; }

    /// <summary>How many frames a player took part in.</summary>
    private sealed class FrameCounts
    {
        /// <summary>Frames in which the player controlled their fighter.</summary>
        public int Controlled;

        /// <summary>Frames since the player disconnected. 0 while they are online.</summary>
        public int Offline;

        /// <summary>The total of all absences that were short enough for a reconnect.</summary>
        public int Reconnecting;
    }

    private NetworkFrameSynchr Frames => (NetworkFrameSynchr)Battle.FrameSynchr;

    /// <summary>Simulates the sequences that were added since the last call.</summary>
    /// <param name="sequences">All sequences since the start of the battle.</param>
    public void Simulate(IReadOnlyList<Msg.CSDTPvpSeq> sequences) => BattleHost.RunIsolated(() =>
    {
        var firstNew = Frames.CompleteSequeceCount;
        for (var i = firstNew; i < Math.Min(sequences.Count, firstNew + MaxSequencesPerFrame); i++)
            Frames.AddSequence(i, sequences[i].PlayerSeq, 0);
        while (Frames.FrameLeft > 0 && !Battle.Finished)
            SimulateFrame();
    });

    /// <summary>The player's result so far.</summary>
    public Msg.CSDTPvpPlayerStat GetStat(uint player)
    {
        Msg.CSDTPvpPlayerStat? stat = null;
        BattleHost.RunIsolated(() => stat = BattleReport.Of(Battle.PlayerMgr.GetPlayer(player)!).PlayerStat);
        return stat!;
    }

    /// <summary>False while a bot controls the player's fighter.</summary>
    public bool IsOnline(uint player) => Battle.PlayerMgr.GetPlayer(player)!.IsOnline;

    /// <summary>
    /// True if the player controlled their fighter for less than half of the battle. Time for reconnecting is deducted, up to the time that
    /// they played.
    /// </summary>
    /// <param name="excusedFrames">Further frames to deduct.</param>
    public bool WasAway(uint player, int excusedFrames) =>
        !_frameCounts.TryGetValue(player, out var counts)
        || 2 * counts.Controlled < Frames.CurrentFrame - Math.Min(counts.Reconnecting, counts.Controlled) - excusedFrames;

    public void Dispose() => BattleHost.RunIsolated(() =>
    {
        Battle.Stop();
        Battle.Uninitialize();
    });

    // Same as in the client: log the failed frame, and continue with the next one.
    private void SimulateFrame()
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
            if (!_frameCounts.TryGetValue(player.ID, out var counts))
                _frameCounts[player.ID] = counts = new();
            if (!player.IsOnline)
            {
                counts.Offline++;
                continue;
            }
            if (counts.Offline * Frames.MsPerFrame <= ReconnectSeconds * 1000)
                counts.Reconnecting += counts.Offline;
            counts.Offline = 0;
            counts.Controlled += player.IsCtrling ? 1 : 0;
        }
    }
}
