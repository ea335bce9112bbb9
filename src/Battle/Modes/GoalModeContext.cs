namespace Skirmish.Battle;

/// <summary>A mode in which two camps score goals. The first one with three goals wins, or the leading one when the time is up.</summary>
public abstract class GoalModeContext<TCfg> : CampScoreContext<TCfg>
    where TCfg : GoalModeConfig
{
    private const int WinningScore = 3;

    /// <summary>Raised when the key time begins: the final phase, in which all players can have an extra buff.</summary>
    public Action? KeyTimeCallback;

    private bool _inKeyTime;

    /// <summary>The camp's goals, plus a small bonus that increases with the share of deaths in the team's kills and deaths.</summary>
    public override long GetTeamWinPower(BattleTeam team)
    {
        var (kills, deaths) = (0, 0);
        foreach (var player in team.PlayerList)
        {
            kills += player.Stat.KillNumber;
            deaths += player.Stat.DeathNumber;
        }
        return GetCampScore(team.CampId) * FixedMath.One + FixedMath.Quotient(ModeCfg.Ai_KaPow * deaths, kills + deaths);
    }

    protected override void UpdateGame()
    {
        // Without a time limit, the key time starts immediately.
        if (_inKeyTime || GameTimeSec >= 1 && !IsLastSeconds(ModeCfg.KeyTimeSec))
            return;

        _inKeyTime = true;
        foreach (var player in PlayerMgr.PlayerList)
            player.AddExtraBuff(ModeCfg.KeyTimeBuffId);
        KeyTimeCallback.Raise();
    }

    protected override bool CheckFinish() =>
        GetCampScore(1) >= WinningScore
        || GetCampScore(2) >= WinningScore
        || IsTimeUpWith(ModeCfg.ExtraTimeSec);

    /// <summary>If true, the levels of the bots are balanced when a goal leads to a draw.</summary>
    protected virtual bool BalancesBotsOnDraw => true;

    /// <summary>True if no living team mate is nearer to the target. Only this player pursues it, the others fight.</summary>
    protected bool IsNearestOfCamp(Entity entity, Entity target)
    {
        var distance = DistanceTo(target, entity);
        foreach (var player in PlayerMgr.PlayerList)
        {
            if (player.CampId == entity.CampId && player.RoleEntity is { Unit.IsAlive: true } role && DistanceTo(target, role) < distance)
                return false;
        }
        return true;
    }

    protected void AddGoal(uint campId)
    {
        ScoreOf(campId)++;
        if (IsDraw && BalancesBotsOnDraw)
            AiMgr.BalanceAiLevel();
    }

    private static long DistanceTo(Entity target, Entity entity) => target.Transform2D.Pos.FastDistance(entity.Transform2D.Pos);
}
