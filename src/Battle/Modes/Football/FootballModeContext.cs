namespace Skirmish.Battle;

/// <summary>Players push the ball. It counts for whoever touched it last.</summary>
[GameMode(GameMode.Football)]
public class FootballModeContext : BallModeContext<FootballModeConfig>
{
    // Only the nearly dead are worth a fight: whoever leaves the ball for others loses to those who do not.
    private const int BallPriority = 50;

    /// <summary>Who touched the ball last before it left the field, if anyone did.</summary>
    public Action<BattlePlayer?, ComFootBall>? BallOutOfBoundCallback;

    public override Type PlayerAiScriptType => typeof(AiPlayerFootball);

    protected override int DelayAfterGoalMs => ModeCfg.ScoreBallRecreateDelayMs;

    /// <summary>Whoever of a camp is nearest to the ball plays it, the others keep his enemies busy.</summary>
    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        (targetEnt, radius) = (Ball, 0);
        priority = targetEnt != null && IsNearestOfCamp(srcEnt, targetEnt) ? BallPriority : 0;
        return targetEnt != null;
    }

    /// <summary>The ball fell off the field; it ends itself.</summary>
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

    protected override void Credit(Entity ball, Entity goal)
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

    // An own goal belongs to the last attacker who had a part in it.
    private void CreditOwnGoal(ComFootBall ball, Entity goal, ref BattlePlayer player, ref ComFootBall.KickInfo kick)
    {
        if (player.CampId != goal.CampId)
            return;

        var since = FrameSynchr.CurrentFrame - ModeCfg.WuLongCheckTimeMs / FrameSynchr.MsPerFrame;
        var attack = ball.GetLastKickInfo(since, GameCommon.OtherCamp(goal.CampId));
        if (PlayerMgr.GetPlayer(attack.PlayerId) is { } attacker)
            (player, kick) = (attacker, attack);
    }

    private void OnEntityCollisionGoal(Entity goal, Entity entity, CollisionPair pair)
    {
        if (pair.Status is CollisionStatus.Enter or CollisionStatus.Stay && entity == Ball && entity.Enabled && IsBallIn(goal))
            OnGoalIn(goal);
    }
}
