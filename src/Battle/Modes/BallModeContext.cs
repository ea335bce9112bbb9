namespace Skirmish.Battle;

/// <summary>A mode in which each camp has to bring a ball into the goal of the other camp.</summary>
public abstract class BallModeContext<TCfg> : GoalModeContext<TCfg>
    where TCfg : BallModeConfig
{
    private const float ScoreEffectTime = 2;

    /// <summary>Raised with the player who scored, and the goal.</summary>
    public Action<BattlePlayer, Entity>? PlayerGoalInCallback;

    private readonly PoolObjectHandle<Entity>[] _goalAry = new PoolObjectHandle<Entity>[2];
    private PoolObjectHandle<Entity> _ball;
    private int _nextCreateBallLeftTime;

    public Entity? Ball => _ball.Value;

    protected abstract int DelayAfterGoalMs { get; }

    /// <summary>The goal that the camp defends.</summary>
    public Entity? GetGoal(uint campId) => _goalAry[SlotOf(campId)].Value;

    public override int GetAttackPriority(Entity srcEnt, Entity? targetEnt) => base.GetAttackPriority(srcEnt, targetEnt) / 2;

    public override void Warmup(GameCreateInfo info)
    {
        base.Warmup(info);
        Warmupper.WarmupEntity(ModeCfg.BallResId, 0);
    }

    public void CreateBall()
    {
        Ball?.DestroySelf();
        _ball = EntityMgr.CreateEntity(new() { ResId = ModeCfg.BallResId, Pos = Map.GetCenterPos() });
        _nextCreateBallLeftTime = ModeCfg.BallRecreateDelayMs;
    }

    protected override void OnInitialize()
    {
        foreach (var entity in EntityMgr.EntityList)
        {
            if (entity.ResID == ModeCfg.GoalResId)
                _goalAry[SlotOf(entity.CampId)] = entity;
        }
        CreateBall();
    }

    protected override void UpdateGame()
    {
        base.UpdateGame();
        if (Ball != null)
            return;

        if (_nextCreateBallLeftTime < 1)
            CreateBall();
        else
            _nextCreateBallLeftTime -= FrameSynchr.MsPerFrame;
    }

    protected bool IsBallIn(Entity goal) =>
        Ball is { } ball
        && goal.Physics2D is { } body
        && ball.Transform2D.Pos.SqrDistance(goal.Transform2D.Pos) <= FixedMath.FixSquare(body.Radius);

    protected void OnGoalIn(Entity goal)
    {
        var attackers = GameCommon.OtherCamp(goal.CampId);
        BattleHost.View.Effect(new EffectCall(ModeCfg.ScoreEffect, 0, ScoreEffectTime) { On = goal, By = GetGoal(attackers) });
        if (Ball is not { Destroyed: false } ball)
            return;

        AddGoal(attackers);
        CreditGoal(ball, goal);
        ball.DestroySelf();
        _ball = null;
        _nextCreateBallLeftTime = DelayAfterGoalMs;
    }

    /// <summary>Counts the goal for the player who scored it.</summary>
    protected abstract void CreditGoal(Entity ball, Entity goal);
}
