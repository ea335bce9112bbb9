/*
 * Plans a route to a random point near the entity, follows it, and plans the next one when the
 * interval ends, or sooner if the route is used up or blocked. Start supplies the radius and
 * interval after InitAction has reset them.
 */
namespace Skirmish.Battle;

/// <summary>Walks to random points, one after another. Runs until it is replaced.</summary>
public sealed class RandomTargetMoveAction : MoveAction<RandomTargetMoveAction>
{
    private long _radius;
    private int _repathIntervalFrame;
    private int _waitFrame;

    public override bool Finished => false;

    /// <summary>The remaining corners in reverse order: the next one last.</summary>
    public IReadOnlyList<ShortVec2> Path => Route.Corners;

    public override void InitAction(ComMovement move)
    {
        base.InitAction(move);
        _radius = 0;
        _repathIntervalFrame = 0;
        _waitFrame = 0;
    }

    public void Start(long radius, int repathIntervalMs)
    {
        _radius = radius;
        _repathIntervalFrame = ToFrames(repathIntervalMs);
    }

    public override void UpdateFrame()
    {
        _waitFrame++;
        // With an interval of 40 frames, an empty route is replaced from frame 11 on, any other at
        // frame 40.
        if (_waitFrame >= _repathIntervalFrame || Route.IsEmpty && _waitFrame > _repathIntervalFrame / 4)
            Repath();

        if (Route.IsEmpty)
            Move.InternalStopMove();
        else
            FollowWithChecks(Pos, false);
    }

    protected override void Repath()
    {
        // Measured from the current position, so the entity can drift any distance from its start.
        var goal = Pos + Random.NextPosInRadius(_radius);
        Route.Plan(Map, Pos, goal);
        _waitFrame = 0;
    }
}
