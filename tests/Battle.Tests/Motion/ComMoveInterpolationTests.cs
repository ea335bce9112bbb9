/*
 * Tests how ComMoveInterpolation brings an entity to where its player already saw it.
 * SetInterpolation takes the frame of a command, the position at that time and the direction; the
 * correction then adds to the normal movement, frame by frame. The constructor runs ten frames
 * first, so that tests can pass commands from earlier frames.
 */
namespace Skirmish.Battle.Tests;

public sealed class ComMoveInterpolationTests : BattleFixture
{
    private const uint Fighter = 900061;
    private const uint Wall = 900062;
    private const long One = FixedMath.One;

    // A speed of 5 units per second is 0.2 per frame, and at most 0.24 during a correction.
    private const long Step = 200_000;
    private const long CorrectingStep = 240_000;

    private readonly Entity _entity;
    private readonly ComMoveInterpolation _interpolation;

    public ComMoveInterpolationTests()
    {
        var body = new ResMetaPhysics2D { Mask = PhysicsLayer.Unit };
        body.Def.SetType((int)ShapeType.Circle);
        Define(
            Fighter,
            Com<ComTransform2D>(), Com<ComPhysics2D>(body), Com<ComMovement>(new ResMetaMovement { Speed = 5 * One }),
            Com<ComMoveInterpolation>());

        var wall = new ResMetaPhysics2D { CMask = PhysicsLayer.Block, Flag = ColliderFlag.Static };
        wall.Def.SetType((int)ShapeType.Rect);
        Define(Wall, Com<ComTransform2D>(), Com<ComPhysics2D>(wall));

        _entity = Create(Fighter, 5 * One, 5 * One);
        _interpolation = _entity.GetComponent<ComMoveInterpolation>()!;
        Run(10);
    }

    /// <summary>
    /// Distance walked from the start at x = 5.
    /// </summary>
    private long X => _entity.Transform2D.Pos.x - 5 * One;

    [Fact]
    public void The_delay_of_a_command_is_caught_up_while_walking()
    {
        ((ComMovement)_entity.Movable!).MoveDirection(Vector2d.Right);
        // The command is from frame 7 and the battle is at frame 10, so three steps of 0.2 are
        // missing.
        _interpolation.SetInterpolation(7, _entity.Transform2D.Pos, Vector2d.Right);

        // The entity is 0.6 behind and catches up by 0.04 per frame, until the rest fits into one frame.
        Run(1);
        Assert.Equal(CorrectingStep, X);
        Run(8);
        Assert.Equal(9 * CorrectingStep, X);
        Run(20);
        // Of the 32 steps, 29 are normal walking and 3 are the delay that was caught up.
        Assert.Equal(29 * Step + 3 * Step, X);
        Assert.False(_interpolation.IsInterpolation);
    }

    [Fact]
    public void A_standing_character_moves_to_the_position_that_its_player_saw()
    {
        // The gap of 0.2 is below the limit of 0.24, so one frame closes it.
        _interpolation.SetInterpolation(7, new Vector2d(5 * One + Step, 5 * One), Vector2d.Zero);
        Run(1);
        Assert.Equal(Step, X);
    }

    [Fact]
    public void A_correction_does_not_lead_into_a_wall()
    {
        Create(Wall, 6_200_000, 5 * One);
        Run(2);

        // Ten frames of delay would put the entity at x = 7, behind the wall. It stops at 5.2
        // instead, one unit before the centre of the wall.
        _interpolation.SetInterpolation(2, _entity.Transform2D.Pos, Vector2d.Right);
        Run(20);
        Assert.Equal(200_000, X);
    }

    [Fact]
    public void A_teleport_ends_the_correction_and_earlier_commands_are_ignored()
    {
        var far = new Vector2d(9 * One, 5 * One);
        _interpolation.SetInterpolation(7, far, Vector2d.Zero);
        // Setting the position that the entity already has is no teleport, so the correction goes
        // on.
        _entity.Transform2D.Pos = new Vector2d(5 * One, 5 * One);
        Assert.True(_interpolation.IsInterpolation);

        _entity.Transform2D.Pos = new Vector2d(6 * One, 5 * One);
        // Frame 10 is also the frame of the teleport, so this command counts as earlier and the
        // entity stays at 6.
        _interpolation.SetInterpolation(10, far, Vector2d.Zero);
        Run(1);
        Assert.Equal(One, X);
    }
}
