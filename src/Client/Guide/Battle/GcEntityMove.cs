namespace Skirmish.Client;

public sealed class GcEntityMove : GuideWait<GcEntityMoveMeta>
{
    protected override bool IsOver => !Movers.Any(static mover => mover.IsMoving);

    private IEnumerable<ComMovement> Movers =>
        GuideTarget.Listed(Meta.MapEntId).Select(static entity => entity.Movable).OfType<ComMovement>();

    protected override void OnStart()
    {
        foreach (var mover in Movers)
            Order(mover);
        if (!Meta.WaitFinish || Meta.Mode is not (MoveMode.Position or MoveMode.Entity))
            Stop();
    }

    private void Order(ComMovement mover)
    {
        var target = GuideTarget.Listed(Meta.UParam).FirstOrDefault();
        if (Meta.Mode == MoveMode.Direction)
            mover.MoveDirection(Meta.VecParam);
        else if (Meta.Mode == MoveMode.Position)
            mover.MoveToPosition(Meta.VecParam);
        else if (Meta.Mode == MoveMode.Entity && target != null)
            mover.MoveToTarget(target);
        else
            mover.StopMove();
    }
}
