namespace Skirmish.Home;

/// <summary>
/// The house plays every battle along, from the same words that it tells all machines. So it knows by itself who has done what
/// and how it ended. The game that the house is in may show a battle too: they take turns.
/// </summary>
internal sealed class Judge : IDisposable
{
    // Of sequences in one go. More are only left when a battle goes on after the house was closed.
    private const int MostAtOnce = 100;

    // In which each player led his fighter himself, by their numbers.
    private readonly Dictionary<uint, int> _ownFrames = [];

    public Judge(Msg.CSRspPvpLogin setup) => BattleHost.Aside(() =>
    {
        var info = GameCreateInfo.Create(setup);
        Battle = GameContext.Create(info.MapConfig.Mode);
        Warmupper.WarmupAtOnce(Battle, info);
        Battle.Initialize(info);
        Battle.FrameActionCallback += CountOwnFrames;
        Battle.PlayerFinishCallback += player => PlayerOut?.Invoke(BattleReport.Of(player));
        Battle.FinishCallback += () => End = BattleReport.Of(Battle, Battle.CollectResultData());
        Battle.Start();
    });

    /// <summary>Where everybody fights for himself, some are out before it ends.</summary>
    public event Action<Msg.CSDTEscapeDeath>? PlayerOut;

    public GameContext Battle { get; private set; } = null!;

    /// <summary>Null before the end.</summary>
    public Msg.CSReqPvpEnd? End { get; private set; }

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

    /// <summary>The computer has played for him longer than he himself, because he was gone or did nothing.</summary>
    /// <param name="excused">Frames that don't count.</param>
    public bool WasAway(uint player, int excused) => 2 * _ownFrames.GetValueOrDefault(player) < Frames.CurrentFrame - excused;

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

    private void CountOwnFrames()
    {
        foreach (var player in Battle.PlayerMgr.PlayerList)
            _ownFrames[player.ID] = _ownFrames.GetValueOrDefault(player.ID) + (player.IsCtrling ? 1 : 0);
    }
}
