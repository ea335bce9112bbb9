namespace Skirmish.Battle;

/// <summary>Pushes the ball to the enemy's goal.</summary>
public class AiPlayerFootball : AiPlayerCommon
{
    private const long StopDist = FixedMath.One / 100;
    private const long KickOffNear = 2000;
    private const long KickOffFar = 4 * FixedMath.One;
    private const int MoveItvlMs = 2000;
    private const int MoveDynItvlMs = 500;

    protected override void DealWithGameTarget(Entity target)
    {
        if (Context is not FootballModeContext mode)
            return;

        if (mode.Ball is not { } ball)
            Move.PatrolAround(Context.Map.GetCenterPos(), KickOffNear, KickOffFar, MoveDynItvlMs, true);
        else if (mode.GetGoal(GameCommon.OtherCamp(Entity.CampId)) is { } goal)
            Move.MoveObjToTarget(ball, goal, StopDist, MoveItvlMs, MoveDynItvlMs, true);
    }
}
