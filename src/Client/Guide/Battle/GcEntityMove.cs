/*
 * Gives map entities a movement order and, if asked, waits until none of them is moving.
 */
namespace Skirmish.Client;

public sealed class GcEntityMove : GuideWait<GcEntityMoveMeta>
{
    /// <summary>
    /// Also true if no movable entity is left, so the guide cannot hang on destroyed ones.
    /// </summary>
    protected override bool IsOver => !Movables.Any(static movable => movable.IsMoving);

    private IEnumerable<ComMovement> Movables =>
        GuideTarget.MapEntities(Meta.MapEntId).Select(static entity => entity.Movable).OfType<ComMovement>();

    protected override void OnStart()
    {
        foreach (var movable in Movables)
            Move(movable);
        // A direction has no goal to reach, so waiting is limited to the two modes that have one.
        if (!Meta.WaitFinish || Meta.Mode is not (MoveMode.Position or MoveMode.Entity))
            Stop();
    }

    private void Move(ComMovement movable)
    {
        // Matters only in Entity mode, where a missing target stops the movement.
        var target = GuideTarget.MapEntities(Meta.UParam).FirstOrDefault();
        if (Meta.Mode == MoveMode.Direction)
            movable.MoveDirection(Meta.VecParam);
        else if (Meta.Mode == MoveMode.Position)
            movable.MoveToPosition(Meta.VecParam);
        else if (Meta.Mode == MoveMode.Entity && target != null)
            movable.MoveToTarget(target);
        else
            movable.StopMove();
    }
}
