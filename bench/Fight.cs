using System.Diagnostics;
using Skirmish.Battle;

namespace Skirmish.Bench;

/// <summary>One battle without people or pictures, and what happened in it.</summary>
public sealed class Fight
{
    private const int AgentLevel = 4;
    private const int WarmUp = 250;
    private const int PauseOfDuel = 3 * 25;
    private const int LongestList = 100;
    private const int LongestBattle = 10 * 60 * 25;

    // By player: the frame in which the running duel began, 0 without one.
    private readonly int[] _hurtSince;

    private Fight(int players) => _hurtSince = new int[players];

    public readonly record struct Role(uint Id, uint Camp, int Kills, int Deaths, int Skills);

    public int Frames { get; private set; }
    public double Seconds { get; private set; }
    public double BytesPerFrame { get; private set; }
    public bool EndedByRules { get; private set; }
    public uint Winner { get; private set; }
    public ulong Hash { get; private set; }
    public List<double> Duels { get; } = new(LongestList);
    public List<Role> Roles { get; } = [];
    public int Kills => Roles.Sum(role => role.Kills);

    /// <param name="roles">What each player is in turn; without them he chooses.</param>
    public static Fight Play(uint seed, uint mapId, int players = 6, IReadOnlyList<uint>? roles = null)
    {
        var info = GameCreateInfo.CreateSinglePlayer(seed, mapId, players, AgentLevel);
        for (var i = 0; i < players; i++)
        {
            info.PlayerDatas[i].IsComputer = true;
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
        while (!context.Finished && Frames < LongestBattle)
        {
            if (Frames == WarmUp)
                bytes = GC.GetAllocatedBytesForCurrentThread();

            synchr.Advance(synchr.SecondPerFrame, 1);
            Frames++;
            for (var i = 0; i < _hurtSince.Length; i++)
                Watch(context.PlayerMgr.PlayerList[i].RoleEntity?.Unit, ref _hurtSince[i], synchr.SecondPerFrame);
        }

        Seconds = watch.Elapsed.TotalSeconds;
        BytesPerFrame = (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)(Frames - WarmUp);
        EndedByRules = context.Finished;
        Winner = EndedByRules ? context.CollectResultData().WinCamp : 0;
        Hash = StateHash.Of(context);
        foreach (var player in context.PlayerMgr.PlayerList)
            Roles.Add(new(player.RoleId, player.CampId, player.Stat.KillNumber, player.Stat.DeathNumber, player.Stat.SkillCastlCnt));
    }

    /// <summary>A duel lasts from the first hit to death; whoever is left alone for three seconds has escaped.</summary>
    private void Watch(ComGameUnit? unit, ref int hurtSince, float secondPerFrame)
    {
        if (unit is { IsAlive: true })
        {
            var isHurt = unit.LastBeAttackFrame > 0 && Frames - unit.LastBeAttackFrame < PauseOfDuel;
            hurtSince = !isHurt ? 0 : hurtSince > 0 ? hurtSince : Frames;
        }
        else if (hurtSince > 0)
        {
            Duels.Add((Frames - hurtSince) * secondPerFrame);
            hurtSince = 0;
        }
    }
}
