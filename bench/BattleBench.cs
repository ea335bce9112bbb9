using System.Diagnostics;
using Skirmish.Battle;

namespace Skirmish.Bench;

/// <summary>
/// Ten people walk about for five minutes of battle, steered by a script. Nobody fights: this is what frames cost by themselves.
/// </summary>
public static class BattleBench
{
    private const uint MapId = 1001;
    private const int Players = 10;
    private const int FramesPerSecond = 25;
    private const int Frames = 5 * 60 * FramesPerSecond;

    /// <summary>Until then homes open, pools fill and the code is optimised.</summary>
    private const int WarmUp = 10 * FramesPerSecond;

    private static readonly uint[] Roles = [11, 12, 13];

    public static void Run()
    {
        var first = Play();
        var again = Play();
        if (again.Hash != first.Hash)
            throw new InvalidOperationException($"The same battle ended in two ways: {first.Hash:x16} and {again.Hash:x16}.");

        StepFigures.Print("battle.frames_per_second", again.Speed);
        StepFigures.Print("battle.bytes_per_frame", again.Bytes);
        Console.WriteLine($"battle.hash: {again.Hash:x16}");
    }

    private static (double Speed, double Bytes, ulong Hash) Play()
    {
        var info = Describe();
        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();

        var script = new WalkScript(context);
        script.Run(WarmUp);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        script.Run(Frames - WarmUp);
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;

        var hash = StateHash.Of(context);
        context.Stop();
        context.Uninitialize();
        return ((Frames - WarmUp) / seconds, bytes / (double)(Frames - WarmUp), hash);
    }

    private static GameCreateInfo Describe() => new()
    {
        BattleId = 1,
        MapConfig = ResMetaManager<MapConfig>.Instance.GetRes(MapId) ?? throw new InvalidOperationException($"There is no map {MapId}."),
        FrameSynchrType = typeof(LocalFrameSynchr),
        ValidRoles = [.. Roles],
        PlayerDatas = [.. Enumerable.Range(0, Players).Select(i => new BattlePlayerData
        {
            ID = (uint)i + 1,
            CampId = (uint)i % 2 + 1,
            ValidRoles = [new Msg.RoleData { Id = Roles[i % Roles.Length] }],
        })],
    };

    /// <summary>Each player takes a new direction once a second, all at different moments.</summary>
    private sealed class WalkScript(GameContext context)
    {
        private readonly FastRandom _random = new();
        private readonly CommandMove[] _moves = [.. context.PlayerMgr.PlayerList.Select(player => new CommandMove { PlayerID = player.ID })];

        public void Run(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                SendMoves(context.FrameSynchr.CurrentFrame);
                context.FrameSynchr.Advance(context.FrameSynchr.SecondPerFrame, 1);
            }
        }

        private void SendMoves(int frame)
        {
            for (var i = frame % FramesPerSecond; i < _moves.Length; i += FramesPerSecond)
            {
                _moves[i].Dir = Vector2d.CreateRotation(_random.NextLong(FixedMath.TwoPi));
                context.FrameSynchr.SendCommand(_moves[i]);
            }
        }
    }
}
