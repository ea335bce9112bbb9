/*
 * Steers the host's fighter with simulated key presses and compares the shown position, Hero.Pos,
 * with the simulated one, CtrlEntity.Transform2D.Pos. The constructor lets frames pass until the
 * base is open, so a test can walk at once. A test then sets the keys with Walk or moves the
 * entity directly, lets frames pass, and checks the gap between both positions or the size of
 * single steps. Keys stay held from one Walk to the next, so Dispose releases them before the base
 * class cleans up.
 */
namespace Skirmish.Client.Tests.Performers;

/// <summary>Client-side prediction in a whole battle on a real map, with commands as the stick sends them.</summary>
public sealed class PredictionTests : BattleSceneTest
{
    private static HostEntityPreperformer Hero => GameWorld.Instance.HostEntityPrePerformer;

    public PredictionTests()
    {
        // Fighters cannot leave their base before the battle has started.
        while (GameStuff.GameContext!.Map.GetBornPoint(GameStuff.HostCamp)!.Locked)
            Frames(1);
    }

    [Fact]
    public void The_predicted_movement_is_smooth_and_ends_at_the_simulated_position()
    {
        var start = Hero.Pos;
        Walk(AwayFromHome);
        // The shown position has to change in the very first frame after the key press.
        Frames(1);
        Assert.NotEqual(start, Hero.Pos);

        // The fighter does not reach a wall in these ten frames.
        var steps = Steps(10);
        // Each step may differ from the mean by a tenth: with a mean of 0.1, steps from 0.09 to
        // 0.11 pass.
        Assert.All(steps, step => Assert.InRange(step, steps.Average() * 0.9, steps.Average() * 1.1));

        Walk(Vector2d.Zero);
        Frames(15);
        Assert.InRange(Hero.Pos.Distance(Hero.CtrlEntity!.Transform2D.Pos), 0, FixedMath.Half);
    }

    [Fact]
    public void The_predicted_movement_slides_along_walls_without_jitter()
    {
        // The upper edge of the map is a long straight wall.
        Walk(Vector2d.Up);
        Frames(90);
        // Walk looks only at the signs, so this holds W together with A or D; the length of the
        // vector has no effect.
        Walk((Vector2d.Up + AwayFromHome).Normalized);
        Frames(3);
        var height = Hero.Pos.y;
        var steps = Steps(10);

        // The lower bound catches a fighter who sticks to the wall, the upper one a jump.
        Assert.All(steps, step => Assert.InRange(step, 0.05, 0.2));
        // These bounds are raw fixed-point values, while the steps above are in map units.
        Assert.InRange(Hero.Pos.y - height, -10_000, 10_000);
    }

    [Fact]
    public void A_fast_fighter_who_walks_straight_into_a_wall_stays_there()
    {
        Hero.CtrlEntity!.Attr.ChangeAttr(AttrType.MoveSpeed, AttrParam.Add1, FixedMath.One, null, false);
        Hero.CtrlEntity.Transform2D.Pos = new(47 * FixedMath.Half, 11 * FixedMath.Half);
        Frames(5);
        Walk(Vector2d.Left);
        Frames(60);
        // The start is (23.5, 5.5), so the fighter may advance only about 0.1 before the wall
        // holds them.
        Assert.InRange(Vector2.Distance(Hero.Pos.ToVector2(), new(23.4f, 5.5f)), 0, 0.2f);
    }

    [Fact]
    public void A_fighter_slips_past_corners_as_in_the_simulation()
    {
        // Multiplying before dividing keeps the fraction: this is 3.9, where 39 / 10 alone would
        // give 3.
        Hero.CtrlEntity!.Transform2D.Pos = new(24 * FixedMath.One, 39 * FixedMath.One / 10);
        Frames(5);
        Walk(Vector2d.Left);
        Frames(20);
        // From x = 24 the fighter must get at least 1.5 units further, which fails if the corner
        // stops them.
        Assert.InRange(Hero.Pos.ToVector2().X, 20, 22.5f);
        Assert.InRange(Hero.Pos.Distance(Hero.CtrlEntity.Transform2D.Pos), 0, FixedMath.Half);
    }

    [Fact]
    public void A_fighter_who_was_pushed_while_standing_is_shown_at_the_simulated_position()
    {
        var transform = Hero.CtrlEntity!.Transform2D;
        transform.ChangePosition(new(AwayFromHome.x * 2, 0), TransformType.Collision, null);
        Frames(90);
        Assert.InRange(Hero.Pos.Distance(transform.Pos), 0, FixedMath.Half);
    }

    [Fact]
    public void A_fighter_who_has_stopped_is_led_to_where_the_player_sees_them()
    {
        Walk(AwayFromHome);
        Frames(3);
        Walk(Vector2d.Zero);
        Frames(2);

        // As after a charge that the command to stop has undone.
        Hero.Pos += AwayFromHome.FixMul(2 * FixedMath.One);
        // Taken after the shift of two units: the entity must come to this place, so a picture
        // that merely jumps back fails.
        var seen = Hero.Pos;
        Frames(45);
        Assert.InRange(seen.Distance(Hero.CtrlEntity!.Transform2D.Pos), 0, FixedMath.Half);
    }

    [Fact]
    public void Players_who_take_over_from_a_bot_see_their_fighter_walk_at_once()
    {
        FrameCommandHelper.SendHostCommand<CommandHook>();
        Frames(5);
        // The command makes the hero invalid; the walk below must make it valid again without any
        // other command.
        Assert.False(Hero.IsValid);
        Walk(AwayFromHome);
        Frames(10);
        Assert.True(Hero.IsValid);
        Assert.InRange(Hero.Pos.Distance(Hero.CtrlEntity!.Transform2D.Pos), 0, FixedMath.Half);
    }

    [Fact]
    public void The_previous_entity_no_longer_affects_the_prediction()
    {
        var previous = Hero.CtrlEntity!;
        var current = GameStuff.GameContext!.PlayerMgr.PlayerList.First(player => player != GameStuff.HostPlayer).CtrlEntity!;
        Hero.CtrlEntity = current;
        // No frame passes after the swap, so Hero.Pos must have taken the new entity's position at
        // once and must ignore this warp of the old one.
        previous.Transform2D.SetPosition(Vector2d.One, TransformType.Warp, null);
        Assert.Equal(current.Transform2D.Pos, Hero.Pos);
    }

    /// <summary>
    /// Worked out anew from the shown position at each use, so the direction flips once the hero
    /// crosses x = 15.
    /// </summary>
    private static Vector2d AwayFromHome => Hero.Pos.x < 15 * FixedMath.One ? Vector2d.Right : Vector2d.Left;

    /// <summary>
    /// S is not touched, so a downward direction presses nothing; a zero vector releases all three
    /// keys.
    /// </summary>
    private static void Walk(Vector2d dir)
    {
        Hold(Key.W, dir.y > 0);
        Hold(Key.A, dir.x < 0);
        Hold(Key.D, dir.x > 0);
    }

    private static void Hold(Key key, bool held)
    {
        if (held)
            Keyboard.Press(key);
        else
            Keyboard.Release(key);
    }

    /// <summary>The distance that the hero moves in each of the next frames.</summary>
    private static double[] Steps(int frames) => [.. Enumerable.Range(0, frames).Select(_ =>
    {
        // The collection expression runs the query at once, so all frames have passed when Steps
        // returns.
        var from = Hero.Pos.ToVector2();
        Frames(1);
        return (double)Vector2.Distance(from, Hero.Pos.ToVector2());
    })];

    public override void Dispose()
    {
        Walk(Vector2d.Zero);
        base.Dispose();
    }
}
