/*
 * Plays one scripted battle twice and throws if the two state hashes differ, so the printed speed
 * belongs to a battle that repeats exactly. Each run builds its own context and script, and takes
 * the hash before the context is stopped. Each step sends at most one move command and then
 * advances the battle by one frame.
 */
using Skirmish.Battle;

namespace Skirmish.Bench;

/// <summary>
/// A battle of ten players who only walk, controlled by a script. Without fights and game rules, it measures the basic cost of a frame.
/// </summary>
public static class BattleBench
{
    private const uint MapId = 1001;
    private const int Players = 10;
    private const int FramesPerSecond = 25;

    private static readonly uint[] Roles = [11, 12, 13];

    private static MapConfig Map =>
        ResMetaManager<MapConfig>.Instance.GetRes(MapId) ?? throw new InvalidOperationException($"There is no map {MapId}.");

    public static void Run()
    {
        var (_, firstHash) = Play();
        var (metrics, hash) = Play();
        if (hash != firstHash)
            throw new InvalidOperationException($"The same battle ended with different hashes: {firstHash:x16} and {hash:x16}.");

        // The median is in microseconds per step, so 40 would print 25,000 frames per second.
        StepMetrics.Print("battle.frames_per_second", 1_000_000 / metrics.Median);
        StepMetrics.Print("battle.bytes_per_frame", metrics.BytesPerStep);
        Console.WriteLine($"battle.hash: {hash:x16}");
    }

    private static (StepMetrics Metrics, ulong Hash) Play()
    {
        var context = GameContext.Create(GameMode.Null);
        var info = CreateInfo();
        Warmupper.WarmupAtOnce(context, info);
        context.Initialize(info);
        context.Start();

        // The script reads the player list when it is created, so the context must already have
        // its players here.
        var metrics = StepMetrics.Measure(Map.GameTimeSec * FramesPerSecond, new WalkScript(context).Step);
        var hash = StateHash.Of(context);

        context.Stop();
        context.Uninitialize();
        return (metrics, hash);
    }

    /// <summary>
    /// Player i gets ID i + 1, alternating camps and rotating roles: i = 4 gives ID 5, camp 1 and
    /// role 12.
    /// </summary>
    private static GameCreateInfo CreateInfo() => new()
    {
        BattleId = 1,
        MapConfig = Map,
        FrameSynchrType = typeof(LocalFrameSynchr),
        ValidRoles = [.. Roles],
        PlayerDatas = [.. Enumerable.Range(0, Players).Select(i => new BattlePlayerData
        {
            ID = (uint)i + 1,
            CampId = (uint)i % 2 + 1,
            ValidRoles = [new Msg.RoleData { Id = Roles[i % Roles.Length] }],
        })],
    };

    /// <summary>Each player changes direction once per second, one player per frame.</summary>
    private sealed class WalkScript(GameContext context)
    {
        private readonly FastRandom _random = new();
        /// <summary>
        /// One command per player is made up front and reused, so the measured steps create no new
        /// ones.
        /// </summary>
        private readonly CommandMove[] _moves =
            [.. context.PlayerMgr.PlayerList.Select(player => new CommandMove { PlayerID = player.ID })];

        public void Step()
        {
            // Frames 0 to 9 of a second turn one player each, and frames 10 to 24 none. Frame 52
            // gives index 2, the third player.
            var index = context.FrameSynchr.CurrentFrame % FramesPerSecond;
            if (index < _moves.Length)
            {
                _moves[index].Dir = Vector2d.CreateRotation(_random.NextLong(FixedMath.TwoPi));
                context.FrameSynchr.SendCommand(_moves[index]);
            }

            context.FrameSynchr.Advance(context.FrameSynchr.SecondPerFrame, 1);
        }
    }
}
