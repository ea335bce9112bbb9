/*
 * Connects the battle to its control area, which registers itself in CtrlArea and does the
 * capturing on its own. The mode only reads the area's state: to finish the battle, name the
 * winner, guide bots and fill the result. Each of these reads allows for a null area.
 */
namespace Skirmish.Battle;

/// <summary>Two camps fight for one area. The first one that has held it long enough wins. There is no time limit.</summary>
[GameMode(GameMode.CtrlArea)]
public class CtrlAreaModeContext : AreaModeContext<CtrlAreaModeConfig>, ICtrlAreaMonitor
{
    private const int NotOwnedPriority = 30;

    private bool _inKeyTime;

    public ComCtrlArea? CtrlArea { get; set; }

    public override uint GetWinCamp() => GameCommon.GetLeader(GetPercent(0), GetPercent(1));

    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        base.GetGameTargetInfo(srcEnt, out targetEnt, out radius, out priority);
        if (CtrlArea is not { } area)
            return false;

        targetEnt = area.Entity;
        radius = area.Radius * 4 / 5;
        var (ownIndex, enemyIndex) = srcEnt.CampId == 1 ? (0, 1) : (1, 0);
        // Bots are drawn to an area where their camp is outnumbered: two enemies against one own
        // player add 10 * (2 - 1) = 10.
        priority = 10 * (area.CampInfos[enemyIndex].PlayerCount - area.CampInfos[ownIndex].PlayerCount + DistanceTo(srcEnt, targetEnt));
        if (targetEnt.CampId != srcEnt.CampId)
            priority += NotOwnedPriority;
        return true;
    }

    public override long GetTeamWinPower(BattleTeam team)
    {
        if (CtrlArea is not { } area || team.CampId is not (1 or 2))
            return 0;

        var ratio = area.CampInfos[team.CampId - 1].OccupyRatio;
        // The holder's bonus is at most half of the missing progress, so the power stays below One
        // until the progress itself reaches it.
        return area.Entity.CampId == team.CampId ? ratio + Math.Min(ModeCfg.Ai_OccupyPower, (FixedMath.One - ratio) / 2) : ratio;
    }

    protected override bool IsNearTarget(Entity entity) => CtrlArea is { } area && area.CheckInArea(entity);

    protected override void UpdateGame()
    {
        // The flag takes the result of DropProps, so the drop is tried again on later updates
        // until it returns true.
        if (!_inKeyTime && IsLastSeconds(ModeCfg.KeyTimeSec))
            _inKeyTime = DropProps(ModeCfg.DropPropCnt);
    }

    protected override bool CheckFinish() => CtrlArea is { IsFinish: true };

    protected override void AddModeScore() => AddFightScore(ModeCfg.FightTimeScore, ModeCfg.FightKillScore);

    protected override void FillResultDataEx(GameResultData result)
    {
        result.CampValues[0] = (uint)GetPercent(0);
        result.CampValues[1] = (uint)GetPercent(1);
    }

    /// <summary>
    /// Rounds down, so a contested holder at One - 1 gives 99 and only a full hold gives 100.
    /// </summary>
    private int GetPercent(int camp) => (int)((CtrlArea?.CampInfos[camp].OccupyRatio ?? 0) * 100 / FixedMath.One);
}
