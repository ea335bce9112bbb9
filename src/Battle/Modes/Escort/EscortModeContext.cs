namespace Skirmish.Battle;

/// <summary>Camp 1 brings a cart to its goal. Camp 2 has to stop it until the time is up. Each checkpoint adds time.</summary>
[GameMode(GameMode.Escort)]
public class EscortModeContext : AreaModeContext<EscortModeConfig>, IEscortObjectMonitor
{
    private const long MaxCartDistanceSquared = 25 * FixedMath.One;
    private const int UnattendedPriority = 50;

    public ComEscortObject? EscortObject { get; set; }
    public int LeftTimeMs { get; private set; }
    public bool IsOverTime => EscortObject is { State: EscortState.Running, EscortCount: > 0 } && LeftTimeMs <= 0;

    public override uint GetWinCamp() => EscortObject is { State: EscortState.Success } ? 1u : 2u;

    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        base.GetGameTargetInfo(srcEnt, out targetEnt, out radius, out priority);
        if (EscortObject is not { } cart)
            return false;

        targetEnt = cart.Entity;
        radius = cart.Radius * 4 / 5;
        var distance = DistanceTo(srcEnt, targetEnt);
        var lead = cart.EscortCount - cart.EnemyCount;
        if (srcEnt.CampId != 1)
            priority = (distance + lead) * 10;
        else
            priority = distance * 10 - lead * 15 + (cart.OccupyState == EscortOccupyState.None ? UnattendedPriority : 0);
        return true;
    }

    /// <summary>The progress of the cart for camp 1, the elapsed fraction of the time for camp 2.</summary>
    public override long GetTeamWinPower(BattleTeam team)
    {
        if (EscortObject is not { } cart)
            return 0;

        if (team.CampId == 1)
            return FixedMath.FixPow(cart.CurrentRatio, ModeCfg.Ai_ProgressPow);

        var totalTimeMs = 0L;
        foreach (var node in cart.Nodes)
            totalTimeMs += node.TimeSec * 1000;
        return FixedMath.Quotient(FrameSynchr.CurrentTimeMs * FixedMath.One, totalTimeMs);
    }

    protected override bool IsNearTarget(Entity entity) => EscortObject is { } cart && cart.CheckInArea(entity);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        if (EscortObject is not { Nodes: [var first, ..] } cart)
        {
            Log.Error($"Map {Map.Config.ResId} has no escort cart with a route, so the battle never ends by itself.");
            return;
        }

        LeftTimeMs = first.TimeSec * 1000;
        cart.ReachCheckPointCallback += OnReachCheckPoint;
    }

    protected override void UpdateGame() => LeftTimeMs = Math.Max(LeftTimeMs - FrameSynchr.MsPerFrame, 0);

    protected override bool CheckFinish() =>
        EscortObject is { } cart && (cart.State == EscortState.Success || (LeftTimeMs < 1 && cart.EscortCount < 1));

    protected override void AddModeScore() => AddFightScore(ModeCfg.FightTimeScore, ModeCfg.FightKillScore);

    protected override void FillResultDataEx(GameResultData result)
    {
        result.CampValues[0] = (uint)(EscortObject?.CurNodeIdx ?? 0);
        result.CampValues[1] = (uint)(EscortObject?.Nodes.Length ?? 0);
    }

    private void OnReachCheckPoint(int idx)
    {
        if (idx >= EscortObject!.Nodes.Length - 1)
            return;

        LeftTimeMs += EscortObject.Nodes[idx + 1].TimeSec * 1000;
        DropProps(ModeCfg.AreaDropPropCnt, () => Map.GetRandomPosOnGroundStable(CheckAroundEscortObj));
        DropProps(ModeCfg.GlobalDropPropCnt);
    }

    private bool CheckAroundEscortObj(int x, int y) =>
        new IntVec2(x, y).Center.SqrDistance(EscortObject!.Entity.Transform2D.Pos) < MaxCartDistanceSquared;
}
