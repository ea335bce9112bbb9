/*
 * Chooses one movement per call from the state of the ball; the target passed in is not used.
 * Without a ball the bot waits around the centre, and only the carrier heads for the goal.
 */
namespace Skirmish.Battle;

/// <summary>Runs to the enemy's goal with the ball, and after the ball without it.</summary>
public class AiPlayerRugby : AiPlayerCommon
{
    private const long StopDist = FixedMath.One / 10;
    private const long PatrolRadius = 4 * FixedMath.One;
    private const int ItvlMs = 1000;
    private const int RunDynItvlMs = 3000;
    private const int KickOffItvlMs = 500;

    protected override void DealWithGameTarget(Entity target)
    {
        if (Context is not RugbyModeContext mode)
            return;

        // A loose ball, or one held by a team mate, also takes the second branch.
        if (mode.Ball is not { } ball)
            Move.PatrolAround(Context.Map.GetCenterPos(), 0, PatrolRadius, KickOffItvlMs, true);
        else if (ball.GetOwnerEntity() != Entity)
            Move.PatrolAround(ball, 0, PatrolRadius, ItvlMs, true);
        else if (mode.GetGoal(GameCommon.OtherCamp(Entity.CampId)) is { } goal)
            Move.PathFindingToTarget(goal, StopDist, ItvlMs, RunDynItvlMs, false);
    }
}
