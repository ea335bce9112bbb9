namespace Skirmish.Battle;

/// <summary>Players carry a ball into the enemy's goal.</summary>
[GameMode(GameMode.Rugby)]
public class RugbyModeContext : BallModeContext<RugbyModeConfig>
{
    // A bot that carries the ball only fights enemies that are less than four cells away.
    private const int BallPriority = 40;
    private const long GuardRadius = 4 * FixedMath.One;

    public override Type PlayerAiScriptType => typeof(AiPlayerRugby);

    protected override int DelayAfterGoalMs => ModeCfg.BallRecreateDelayMs;
    protected override bool BalancesBotsOnDraw => false;

    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        targetEnt = Ball;
        radius = targetEnt == null ? 0 : GuardRadius;
        priority = targetEnt?.DirectOwner == srcEnt ? BallPriority : 0;
        return targetEnt != null;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
    }

    protected override void OnUninitialize() => PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;

    // A ball in the goal counts even if it is carried or in the air.
    protected override void UpdateGame()
    {
        if (Ball?.DirectOwner?.OwnerPlayer is { } carrier)
            carrier.Stat.ModeStat.Rugby_HoldTimeMs += FrameSynchr.MsPerFrame;

        var hadBall = Ball != null;
        base.UpdateGame();
        for (var camp = 1u; hadBall && camp <= 2; camp++)
        {
            if (GetGoal(camp) is not { } goal || !IsBallIn(goal))
                continue;

            OnGoalIn(goal);
            return;
        }
    }

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            player.Score += ModeCfg.GoalScore * player.Stat.GetStatValue(Msg.CONDTYPE.Rugby)
                + ModeCfg.RugbyKillScore * player.Stat.GetStatValue(Msg.CONDTYPE.KillRugbyEnemy)
                + ModeCfg.HoldTimeScore * player.Stat.ModeStat.Rugby_HoldTimeMs / 1000;
        }
    }

    protected override void CreditGoal(Entity ball, Entity goal)
    {
        var scorer = ball.DirectOwner ?? ball.GetComponent<ComCarryItem>()?.Dropper;
        if (scorer?.OwnerPlayer is not { } player)
            return;

        if (player.CampId != goal.CampId)
            player.Stat.IncStat(Msg.CONDTYPE.Rugby, 1);
        PlayerGoalInCallback.Raise(player, goal);
    }

    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        if (info.KillerPlayer is { } killer && Ball?.DirectOwner is { } carrier && carrier == info.DeathPlayer.RoleEntity)
            killer.Stat.IncStat(Msg.CONDTYPE.KillRugbyEnemy, 1);
    }
}
