namespace Skirmish.Battle;

/// <summary>Pushes the ball to the enemy's goal.</summary>
public class AiPlayerFootball : AiPlayerCommon
{
    private const long StopDist = FixedMath.One / 100;
    private const long MinKickOffDist = 2000;
    private const long MaxKickOffDist = 4 * FixedMath.One;
    private const int MoveItvlMs = 2000;
    private const int MoveDynItvlMs = 500;

    // Within this distance a bot walks around the ball, so that it does not push it towards its own goal.
    private const long NearBall = 3 * FixedMath.One;
    private const long BallClearance = 22 * FixedMath.One / 10;
    private const long NearOwnGoal = 8 * FixedMath.One;
    // Cosines of the angle between the direction of the push and the direction from the ball to the bot.
    private const long Behind = -FixedMath.One / 5;
    private const long Beside = FixedMath.One / 5;

    protected override void DealWithGameTarget(Entity target)
    {
        if (Context is not FootballModeContext mode)
            return;

        if (mode.Ball is not { } ball)
            Move.PatrolAround(Context.Map.GetCenterPos(), MinKickOffDist, MaxKickOffDist, MoveDynItvlMs, true);
        else if (mode.GetGoal(GameCommon.OtherCamp(Entity.CampId)) is { } goal
            && !TryWalkAround(ball.Transform2D.Pos, GetPushDirection(ball.Transform2D.Pos, goal, mode.GetGoal(Entity.CampId))))
            Move.MoveObjToTarget(ball, goal, StopDist, MoveItvlMs, MoveDynItvlMs, true);
    }

    private static Vector2d GetPushDirection(Vector2d ball, Entity goal, Entity? ownGoal) =>
        (ownGoal != null && ball.Distance(ownGoal.Transform2D.Pos) < NearOwnGoal
            ? ball - ownGoal.Transform2D.Pos
            : goal.Transform2D.Pos - ball).Normalized;

    /// <summary>
    /// Makes a bot that is near the ball, but not behind it, walk around it. Returns false if this is not necessary or not possible.
    /// </summary>
    private bool TryWalkAround(Vector2d ball, Vector2d pushDirection)
    {
        var fromBall = Pos - ball;
        var cos = pushDirection.Dot(fromBall.Normalized);
        if (cos < Behind || fromBall.Magnitude() > NearBall)
            return false;

        // At the edge of the field only one side is free.
        var side = Vector2d.Cross(pushDirection.Cross(fromBall) >= 0 ? FixedMath.One : -FixedMath.One, pushDirection).FixMul(BallClearance);
        return cos > Beside ? TryMoveTo(ball + side) || TryMoveTo(ball - side) : TryMoveTo(ball - pushDirection.FixMul(BallClearance));
    }

    private bool TryMoveTo(Vector2d pos)
    {
        if ((Context.Map.GetTerrainMask(pos) & (PhysicsLayer.Block | PhysicsLayer.Hole)) != 0)
            return false;

        Move.PathFindingToTarget(pos, StopDist, MoveItvlMs, true);
        return true;
    }
}
