namespace Skirmish.Client.Tests.Performers;

/// <summary>A whole battle on the real map, with the player's commands as they come from the stick.</summary>
public sealed class PredictionTests : BattleSceneTest
{
    private static HostEntityPreperformer Hero => GameWorld.Instance.HostEntityPrePerformer;

    public PredictionTests()
    {
        while (GameStuff.GameContext!.Map.GetBornPoint(GameStuff.HostCamp)!.Locked)
            Frames(1);
    }

    [Fact]
    public void The_hero_moves_evenly_from_the_first_frame_on_and_ends_where_the_battle_has_it()
    {
        var start = Hero.Pos;
        Walk(AwayFromHome);
        Frames(1);
        Assert.NotEqual(start, Hero.Pos);

        // The first wall stands a dozen steps from home.
        var steps = Steps(10);
        Assert.All(steps, step => Assert.InRange(step, steps.Average() * 0.9, steps.Average() * 1.1));

        Walk(Vector2d.Zero);
        Frames(15);
        Assert.InRange(Hero.Pos.Distance(Hero.CtrlEntity!.Transform2D.Pos), 0, FixedMath.Half);
    }

    [Fact]
    public void Against_a_wall_it_slides_on_without_trembling()
    {
        // The upper edge of the map is a wall without an end.
        Walk(Vector2d.Up);
        Frames(90);
        Walk((Vector2d.Up + AwayFromHome).Normalized);
        Frames(3);
        var height = Hero.Pos.y;
        var steps = Steps(10);

        Assert.All(steps, step => Assert.InRange(step, 0.05, 0.2));
        Assert.InRange(Hero.Pos.y - height, -10_000, 10_000);
    }

    [Fact]
    public void Whoever_he_was_before_moves_him_no_more()
    {
        var (before, now) = (Hero.CtrlEntity!, GameStuff.GameContext!.PlayerMgr.PlayerList.First(player => player != GameStuff.HostPlayer).CtrlEntity!);
        Hero.CtrlEntity = now;
        before.Transform2D.SetPosition(Vector2d.One, TransformType.Warp, null);
        Assert.Equal(now.Transform2D.Pos, Hero.Pos);
    }

    private static Vector2d AwayFromHome => Hero.Pos.x < 15 * FixedMath.One ? Vector2d.Right : Vector2d.Left;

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

    /// <summary>How far it goes in each of the next frames.</summary>
    private static double[] Steps(int frames) => [.. Enumerable.Range(0, frames).Select(_ =>
    {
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
