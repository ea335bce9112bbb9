namespace Skirmish.Battle;

/// <summary>Players push a ball into the goal. A goal is credited to the last player who touched the ball.</summary>
[GameMode(GameMode.Football)]
public class FootballModeContext : BallModeContext<FootballModeConfig>
{
    // Higher than the priority of all enemies that are not nearly dead, because a camp that leaves the ball for fights loses.
    private const int BallPriority = 50;

    /// <summary>Raised when the ball leaves the field, with the last player who touched it. Null if there is none.</summary>
    public Action<BattlePlayer?, ComFootBall>? BallOutOfBoundCallback;

    public override Type PlayerAiScriptType => typeof(AiPlayerFootball);

    protected override int DelayAfterGoalMs => ModeCfg.ScoreBallRecreateDelayMs;

    /// <summary>The nearest player of each camp goes for the ball. The others fight.</summary>
    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        (targetEnt, radius) = (Ball, 0);
        priority = targetEnt != null && IsNearestOfCamp(srcEnt, targetEnt) ? BallPriority : 0;
        return targetEnt != null;
    }

    /// <summary>Called by the ball when it falls off the field. The ball then destroys itself.</summary>
    public void OnBallOutOfBound(ComFootBall ball) =>
        BallOutOfBoundCallback.Raise(PlayerMgr.GetPlayer(ball.GetLastKickPlayerId()), ball);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        for (var camp = 1u; camp <= 2; camp++)
        {
            if (GetGoal(camp) is { Physics2D: { } body } goal)
                body.EntityCollisionEvent += (entity, pair) => OnEntityCollisionGoal(goal, entity, pair);
        }
    }

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            player.Score += ModeCfg.GoalScore * player.Stat.GetStatValue(Msg.CONDTYPE.FootBall)
                + ModeCfg.KickScore * player.Stat.ModeStat.Football_KickTimeMs / 1000;
        }
    }

    protected override void CreditGoal(Entity ball, Entity goal)
    {
        if (ball.GetComponent<ComFootBall>() is not { } com)
            return;

        var kick = com.GetLastKickInfo();
        if (PlayerMgr.GetPlayer(kick.PlayerId) is { } player)
        {
            CreditOwnGoal(com, goal, ref player, ref kick);
            if (player.CampId != goal.CampId)
            {
                player.Stat.IncStat(Msg.CONDTYPE.FootBall, 1);
                if (kick.BeUsedSkill)
                    player.Stat.IncStat(Msg.CONDTYPE.SkillFootball, 1);
            }
            PlayerGoalInCallback.Raise(player, goal);
        }
        com.DestroyBall();
    }

    // Credits an own goal to the last attacker who touched the ball shortly before it.
    private void CreditOwnGoal(ComFootBall ball, Entity goal, ref BattlePlayer player, ref ComFootBall.KickInfo kick)
    {
        if (player.CampId != goal.CampId)
            return;

        var fromFrame = FrameSynchr.CurrentFrame - ModeCfg.WuLongCheckTimeMs / FrameSynchr.MsPerFrame;
        var attackerKick = ball.GetLastKickInfo(fromFrame, GameCommon.OtherCamp(goal.CampId));
        if (PlayerMgr.GetPlayer(attackerKick.PlayerId) is { } attacker)
            (player, kick) = (attacker, attackerKick);
    }

    private void OnEntityCollisionGoal(Entity goal, Entity entity, CollisionPair pair)
    {
        if (pair.Status is CollisionStatus.Enter or CollisionStatus.Stay && entity == Ball && entity.Enabled && IsBallIn(goal))
            OnGoalIn(goal);
    }
}
