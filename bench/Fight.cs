/*
 * Sets up a battle in which each player is a bot, runs it frame by frame as fast as possible, and
 * keeps the numbers after the context is gone. Play handles the life cycle of the context, and Run
 * advances it until the rules end the battle or the frame limit is reached. After each frame,
 * UpdateDuel follows the state of each player. All results are read before the context is stopped.
 */
using System.Diagnostics;
using Skirmish.Battle;

namespace Skirmish.Bench;

/// <summary>Simulates a battle of bots without graphics, and collects its statistics.</summary>
public sealed class Fight
{
    private const int DefaultLevel = 4;
    /// <summary>
    /// The first 250 frames, ten seconds of battle, are left out of the allocation figure only. The
    /// time covers all frames.
    /// </summary>
    private const int WarmUp = 250;
    private const int DuelTimeout = 3 * 25;
    /// <summary>
    /// The initial capacity of the list and not a limit. It keeps the list from growing, and so
    /// allocating, during the measurement.
    /// </summary>
    private const int MaxDuels = 100;
    /// <summary>
    /// Ten minutes at 25 frames per second, or 15,000 frames.
    /// </summary>
    private const int MaxFrames = 10 * 60 * 25;

    // For each player, the frame in which their current duel began. 0 if there is none.
    private readonly int[] _duelStart;

    private Fight(int players) => _duelStart = new int[players];

    public readonly record struct PlayerStats(uint RoleId, uint Camp, int Kills, int Deaths, int Skills);

    public int Frames { get; private set; }
    public double Seconds { get; private set; }
    public double BytesPerFrame { get; private set; }
    public bool EndedByRules { get; private set; }
    public uint Winner { get; private set; }
    public ulong Hash { get; private set; }
    public List<double> Duels { get; } = new(MaxDuels);
    public List<PlayerStats> Players { get; } = [];
    public int Kills => Players.Sum(player => player.Kills);

    /// <param name="roles">The fighter of each player. If null, the bots choose their fighters.</param>
    public static Fight Play(uint seed, uint mapId, int players = 6, IReadOnlyList<uint>? roles = null, int level = DefaultLevel)
    {
        var info = GameCreateInfo.CreateSinglePlayer(seed, mapId, players, level);
        for (var i = 0; i < players; i++)
        {
            info.PlayerDatas[i].IsComputer = true;
            // The list needs an entry for each player, as a shorter one fails here with an index
            // error.
            if (roles != null)
                info.PlayerDatas[i].ValidRoles = [new() { Id = roles[i] }];
        }

        var context = GameContext.Create(info.MapConfig.Mode);
        Warmupper.WarmupAtOnce(context, info);
        context.Initialize(info);
        context.Start();
        var fight = new Fight(players);
        fight.Run(context);
        context.Stop();
        context.Uninitialize();
        return fight;
    }

    private void Run(GameContext context)
    {
        var synchr = context.FrameSynchr;
        var watch = Stopwatch.StartNew();
        var bytes = 0L;
        while (!context.Finished && Frames < MaxFrames)
        {
            // Checked before the frame is advanced, so frame 250 is already included: a battle of
            // 1,000 frames is divided by 750 below.
            if (Frames == WarmUp)
                bytes = GC.GetAllocatedBytesForCurrentThread();

            synchr.Advance(synchr.SecondPerFrame, 1);
            Frames++;
            for (var i = 0; i < _duelStart.Length; i++)
                UpdateDuel(context.PlayerMgr.PlayerList[i].RoleEntity?.Unit, ref _duelStart[i], synchr.SecondPerFrame);
        }

        // Time and memory are read first, so that collecting the results and the hash does not
        // count towards them.
        Seconds = watch.Elapsed.TotalSeconds;
        BytesPerFrame = (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)(Frames - WarmUp);
        EndedByRules = context.Finished;
        // A battle stopped by the frame limit has winner 0, which BalanceBench counts as a draw.
        Winner = EndedByRules ? context.CollectResultData().WinCamp : 0;
        Hash = StateHash.Of(context);
        foreach (var player in context.PlayerMgr.PlayerList)
            Players.Add(new(player.RoleId, player.CampId, player.Stat.KillNumber, player.Stat.DeathNumber, player.Stat.SkillCastlCnt));
    }

    /// <summary>A duel lasts from the first hit until death. It is cancelled if the player is not hit for three seconds.</summary>
    private void UpdateDuel(ComGameUnit? unit, ref int duelStart, float secondPerFrame)
    {
        if (unit is { IsAlive: true })
        {
            // A hit in frame 1000 keeps the duel open up to frame 1074. In frame 1075 the
            // difference is 75, and the duel is dropped without being recorded.
            var isInDuel = unit.LastBeAttackFrame > 0 && Frames - unit.LastBeAttackFrame < DuelTimeout;
            // A running duel keeps its first frame. Frames is at least 1 here, so a start is never
            // mistaken for the 0 that means none.
            duelStart = !isInDuel ? 0 : duelStart > 0 ? duelStart : Frames;
        }
        else if (duelStart > 0)
        {
            // Reached when the unit is dead or missing. A duel from frame 1000 to 1050 lasts 2
            // seconds at 0.04 seconds per frame. The reset below makes sure that it is recorded
            // once.
            Duels.Add((Frames - duelStart) * secondPerFrame);
            duelStart = 0;
        }
    }
}
