namespace Skirmish.Battle;

/// <summary>Two camps fight over one area. The first that held it long enough wins, however long that takes.</summary>
[GameMode(GameMode.CtrlArea)]
public class CtrlAreaModeContext : GameContext<CtrlAreaModeConfig>, ICtrlAreaMonitor
{
    private const int NotOursPriority = 30;

    private bool _inKeyTime;

    public ComCtrlArea? CtrlArea { get; set; }

    public override uint GetWinCamp()
    {
        var lead = GetPercent(0) - GetPercent(1);
        return lead == 0 ? 0u : lead > 0 ? 1u : 2u;
    }

    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        base.GetGameTargetInfo(srcEnt, out targetEnt, out radius, out priority);
        if (CtrlArea is not { } area)
            return false;

        targetEnt = area.Entity;
        radius = area.Radius * 4 / 5;
        var (own, other) = srcEnt.CampId == 1 ? (0, 1) : (1, 0);
        var distance = (int)(srcEnt.Transform2D.Pos.Distance(targetEnt.Transform2D.Pos) / FixedMath.One);
        priority = 10 * (area.CampInfos[other].PlayerCount - area.CampInfos[own].PlayerCount + distance);
        if (targetEnt.CampId != srcEnt.CampId)
            priority += NotOursPriority;
        return true;
    }

    public override long GetTeamWinPower(BattleTeam team)
    {
        if (CtrlArea is not { } area || team.CampId is not (1 or 2))
            return 0;

        var ratio = area.CampInfos[team.CampId - 1].OccupyRatio;
        return area.Entity.CampId == team.CampId ? ratio + Math.Min(ModeCfg.Ai_OccupyPower, (FixedMath.One - ratio) / 2) : ratio;
    }

    protected override void OnInitialize() => PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
    protected override void OnUninitialize() => PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;

    protected override void UpdateGame()
    {
        if (_inKeyTime || GameTimeSec < 1 || GameTimeSec * 1000 - FrameSynchr.CurrentTimeMs > ModeCfg.KeyTimeSec * 1000)
            return;

        _inKeyTime = DropProps(ModeCfg.DropPropCnt);
    }

    protected override bool CheckFinish() => CtrlArea is { IsFinish: true };

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            player.Score += ModeCfg.FightTimeScore * player.Stat.ModeStat.CtrlArea_FightTimeMs / 1000
                + ModeCfg.FightKillScore * player.Stat.ModeStat.CtrlArea_FightKillCnt;
        }
    }

    protected override void FillResultDataEx(GameResultData result)
    {
        result.CampValues[0] = (uint)GetPercent(0);
        result.CampValues[1] = (uint)GetPercent(1);
    }

    private int GetPercent(int camp) => (int)((CtrlArea?.CampInfos[camp].OccupyRatio ?? 0) * 100 / FixedMath.One);

    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        if (info.KillerPlayer is not { } killer)
            return;

        var diedInside = IsInArea(info.DeathPlayer);
        if (diedInside || IsInArea(killer))
            killer.Stat.ModeStat.CtrlArea_FightKillCnt++;
        if (diedInside)
            killer.Stat.IncStat(Msg.CONDTYPE.AreaKill, (int)Mode, 1);
    }

    private bool IsInArea(BattlePlayer player) => CtrlArea is { } area && player.RoleEntity is { } role && area.CheckInArea(role);
}
