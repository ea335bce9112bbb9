/*
 * Steers by heading alone, without a path. BeginWalk draws the length of a walk together with that
 * of the pause after it, and UpdateFrame counts the walk down first, then the pause. In each
 * walking frame Turn shifts the heading at random, and AvoidBadCells may replace it before the
 * order goes out. Call Start after InitAction, which resets the counters and the heading but not
 * the settings.
 */
namespace Skirmish.Battle;

/// <summary>Alternates between walking in random directions and standing still. Runs until it is replaced.</summary>
public sealed class RandomMoveAction : MoveAction<RandomMoveAction>
{
    /// <summary>
    /// About 1 divided by the square root of 2, so diagonal directions have the same length as
    /// straight ones.
    /// </summary>
    private const long Diagonal = 707_100;

    /// <summary>The neighbouring cells with their directions, in the order in which they are tried.</summary>
    private static readonly (int X, int Y, long Angle, Vector2d Dir)[] Neighbours =
    [
        (-1, -1, 3_926_990, new(-Diagonal, -Diagonal)),
        (0, -1, 4_712_388, Vector2d.Down),
        (1, -1, 5_497_786, new(Diagonal, -Diagonal)),
        (1, 0, 0, Vector2d.Right),
        (1, 1, 785_398, new(Diagonal, Diagonal)),
        (0, 1, 1_570_796, Vector2d.Up),
        (-1, 1, 2_356_194, new(-Diagonal, Diagonal)),
        (-1, 0, 3_141_592, Vector2d.Left),
    ];

    private long _maxRotSpeed;
    private int _moveTimeMin;
    private int _moveTimeMax;
    private int _stopTimeMin;
    private int _stopTimeMax;
    private bool _checkDangerous;
    /// <summary>
    /// The heading in radians, kept between frames so that small turns add up.
    /// </summary>
    private long _angle;
    private int _moveLeftFrame;
    private int _stopLeftFrame;

    public override bool Finished => false;

    public override void InitAction(ComMovement move)
    {
        base.InitAction(move);
        _angle = move.Entity.Transform2D.Angle;
        _moveLeftFrame = 0;
        _stopLeftFrame = 0;
    }

    /// <summary>The times are in frames.</summary>
    public void Start(long maxRotSpeed, int moveTimeMin, int moveTimeMax, int stopTimeMin, int stopTimeMax, bool checkDangerous)
    {
        _maxRotSpeed = maxRotSpeed;
        _moveTimeMin = moveTimeMin;
        _moveTimeMax = moveTimeMax;
        _stopTimeMin = stopTimeMin;
        _stopTimeMax = stopTimeMax;
        _checkDangerous = checkDangerous;
    }

    public override void UpdateFrame()
    {
        if (_moveLeftFrame < 1 && !BeginWalk())
        {
            Move.InternalStopMove();
            return;
        }

        _moveLeftFrame--;
        Turn();
        Move.InternalMoveDirection(AvoidBadCells(Vector2d.CreateRotation(_angle)));
    }

    /// <summary>Returns false while the entity stands still.</summary>
    private bool BeginWalk()
    {
        // The pause drawn with the last walk runs out here before a new walk is drawn. A draw of
        // 30 and 10 gives 30 walking frames, then 10 standing ones.
        if (_stopLeftFrame > 0)
        {
            _stopLeftFrame--;
            return false;
        }

        _moveLeftFrame = Random.NextInt(_moveTimeMin, _moveTimeMax);
        // Without pauses the entity keeps its heading from one walk to the next, and only Turn and
        // the cell checks change it.
        if (_stopTimeMax > 0)
        {
            _stopLeftFrame = Random.NextInt(_stopTimeMin, _stopTimeMax);
            SetHeading(_angle + Random.NextLong(FixedMath.TwoPi));
        }

        if (_moveLeftFrame >= 1)
            return true;

        // No walking frames were drawn, so the current frame already counts as the first of the
        // pause.
        if (_stopLeftFrame > 0)
            _stopLeftFrame--;

        return false;
    }

    private void Turn()
    {
        if (_maxRotSpeed <= 0)
            return;

        // The rotation speed is per second. At 3_141_592 and 50 ms per frame, the limit is
        // 157_079, about 0.16 radians to either side.
        var maxTurn = _maxRotSpeed * Move.FrameSynchr.MsPerFrame / 1000;
        SetHeading(_angle + Random.NextLong(2 * maxTurn) - maxTurn);
    }

    private void SetHeading(long angle) => _angle = FixedMath.Repeat(angle, FixedMath.TwoPi, 0);

    // The second check uses the cell ahead in the original direction, and may override the result of the first.
    private Vector2d AvoidBadCells(Vector2d dir)
    {
        var x = FixedMath.FixToInt(Pos.x);
        var y = FixedMath.FixToInt(Pos.y);
        // Only the signs count, so even a slightly slanted heading tests the diagonal cell: from
        // (4, 4), direction (0.99, 0.1) looks at (5, 5).
        var aheadX = x + FixedMath.Sign(dir.x);
        var aheadY = y + FixedMath.Sign(dir.y);
        if (_checkDangerous && Map.CheckGridDangerous(aheadX, aheadY))
            dir = TurnToNeighbour(x, y, dir, static (map, x, y) => !map.CheckGridDangerous(x, y));

        // Missing ground is checked regardless of _checkDangerous.
        if (!Map.CheckGridHasGroundSafe(aheadX, aheadY))
            dir = TurnToNeighbour(x, y, dir, static (map, x, y) => map.CheckGridHasGroundSafe(x, y));

        return dir;
    }

    /// <summary>Returns the direction of the first suitable neighbour, or the old direction if there is none.</summary>
    private Vector2d TurnToNeighbour(int x, int y, Vector2d dir, Func<Map, int, int, bool> isSuitable)
    {
        foreach (var neighbour in Neighbours)
        {
            if (!isSuitable(Map, x + neighbour.X, y + neighbour.Y))
                continue;

            // Stored as the new heading; otherwise the next frame would steer back towards the bad
            // cell.
            _angle = neighbour.Angle;
            return neighbour.Dir;
        }

        return dir;
    }
}
