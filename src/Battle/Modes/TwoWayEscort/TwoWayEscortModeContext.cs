namespace Skirmish.Battle;

/// <summary>Two camps push the same object. A camp wins at the end of its route, or if it owns the object when the time is up.</summary>
[GameMode(GameMode.TwoWayEscort)]
public class TwoWayEscortModeContext : AreaModeContext<TwoWayEscortModeConfig>
{
    private const int UnattendedPriority = 50;

    /// <summary>Raised when the last seconds begin, in which additional items drop.</summary>
    public Action? KeyTimeCallback;

    private bool _inKeyTime;

    public ComTwoWayEscortObject? EscortObject { get; set; }

    public override uint GetWinCamp() => EscortObject?.Entity.CampId ?? 0;

    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        base.GetGameTargetInfo(srcEnt, out targetEnt, out radius, out priority);
        if (EscortObject is not { } escortObject)
            return false;

        targetEnt = escortObject.Entity;
        radius = escortObject.Radius;
        var (ownIndex, enemyIndex) = srcEnt.CampId == 1 ? (0, 1) : (1, 0);
        priority = (escortObject.CampPlayerCount[enemyIndex] - escortObject.CampPlayerCount[ownIndex]) * 15
            + DistanceTo(srcEnt, targetEnt) * 10;
        if (escortObject.CurrentOccupyCamp == 0)
            priority += UnattendedPriority;
        return true;
    }

    public override long GetTeamWinPower(BattleTeam team)
    {
        var lead = EscortObject is { Entity.CampId: not 0 } escortObject ? escortObject.CurrentRatio / 2 : 0;
        return FixedMath.Half + (GetWinCamp() == team.CampId ? lead : -lead);
    }

    protected override bool IsNearTarget(Entity entity) => EscortObject is { } escortObject && escortObject.CheckInArea(entity);

    protected override void UpdateGame()
    {
        if (_inKeyTime || !IsLastSeconds(ModeCfg.KeyTimeSec) || !DropProps(ModeCfg.DropPropCnt))
            return;

        _inKeyTime = true;
        KeyTimeCallback.Raise();
    }

    protected override bool CheckFinish() => EscortObject is { IsFinish: true } || base.CheckFinish();

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            player.Score += ModeCfg.StayTimeScore * player.Stat.ModeStat.Area_StayTimeMs / 1000
                + ModeCfg.FightKillScore * player.Stat.ModeStat.Area_FightKillCnt;
        }
    }

    protected override void FillResultDataEx(GameResultData result)
    {
        if (EscortObject is { Entity.CampId: 1 or 2 } escortObject)
            result.CampValues[(int)escortObject.Entity.CampId - 1] = (uint)(escortObject.CurrentRatio * 100 / FixedMath.One);
    }
}
