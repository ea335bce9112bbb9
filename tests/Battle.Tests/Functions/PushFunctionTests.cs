/*
 * Checks the functions that push, throw, lift, swap or follow entities. The executor stands at (5,
 * 5) and faces right, with the target three units in front of it. A function mostly just starts a
 * movement, so the tests run frames of 40 ms before they compare positions, heights and
 * abnormities. Positions that result from a movement are compared with a small tolerance by
 * AssertNear.
 */
namespace Skirmish.Battle.Tests;

public sealed class PushFunctionTests : FunctionFixture
{
    private static readonly Vector2d Right = Vector2d.Right;

    public static TheoryData<HitBackDir, long, long> Directions => new()
    {
        { HitBackDir.Default, One, 0 },
        { HitBackDir.SourceDir, One, 0 },
        { HitBackDir.TargetBackDir, 0, -One },
        { HitBackDir.CollisionDir, One, 0 },
        { (HitBackDir)9, 0, 0 },
    };

    [Theory]
    [MemberData(nameof(Directions))]
    public void A_push_moves_the_target_in_the_configured_direction(HitBackDir dir, long x, long y)
    {
        // The target faces up, so its back direction differs from the direction of the executor,
        // which points right: the push goes down for TargetBackDir.
        Target.Transform2D.SetDirection(Vector2d.Up, null);
        var start = Target.Transform2D.Pos;
        Assert.True(Exec<FnHitBack>(new FnHitBackMeta { Dir = dir, HitDistance = 2 * One }));

        // Two units at eight units per second take 250 ms, which are six frames.
        Run(3);
        // Two units in six frames are a third of a unit per frame, which makes one unit after
        // three frames. For the undefined direction 9, the target stays where it is but is held
        // just as long.
        AssertNear(start + new Vector2d(x, y), Target.Transform2D.Pos);
        Assert.True(Target.Abnormity.Check(EntityAbnormityType.ForbidMove));
        Run(5);
        AssertNear(start + new Vector2d(x, y) * 2, Target.Transform2D.Pos);
        Assert.False(Target.Abnormity.Check(EntityAbnormityType.ForbidMove));
    }

    [Fact]
    public void A_target_at_the_position_of_the_executor_is_pushed_forwards()
    {
        // Equal positions have no difference to take a direction from, so the push has to follow
        // the direction that the executor faces.
        Target.Transform2D.Pos = Executor.Transform2D.Pos;
        Exec<FnHitBack>();
        Context.FrameSynchr.Advance(float.MaxValue, 1);
        Assert.True(Target.Transform2D.Pos.x > Executor.Transform2D.Pos.x);
    }

    [Fact]
    public void An_off_center_hit_pushes_away_from_the_point_of_contact()
    {
        Target.Transform2D.Pos = Executor.Transform2D.Pos + new Vector2d(300_000, 300_000);
        var start = Target.Transform2D.Pos;
        // At 1000 units per second, the distance of one unit is covered within a single frame.
        Exec<FnHitBack>(new FnHitBackMeta { Dir = HitBackDir.CollisionDir, HitDistance = One, HitSpeed = 1000 * One });
        Run(1);

        // The circles with a radius of 0.25 first touched when the target was 0.4 in front of the executor and 0.3 to its side.
        AssertNear(start + new Vector2d(800_000, 600_000), Target.Transform2D.Pos);
    }

    [Fact]
    public void Pushes_without_speed_and_on_static_or_uncontrollable_targets_have_no_effect()
    {
        var start = Target.Transform2D.Pos;
        // A push without speed counts as executed although nothing moves, unlike the refused ones
        // below.
        Assert.True(Exec<FnHitBack>(new FnHitBackMeta { HitSpeed = 0 }));
        Target.Abnormity.Add(EntityAbnormityType.IgnoreCtrl);
        foreach (var push in (FunctionRes[])[Fn<FnHitBack>(), Fn<FnHitFly>(), Fn<FnBlowUp>(), Fn<FnExchangePos>()])
            Assert.False(Exec(push));

        // The abnormity has to go first, since it would otherwise explain the failure on the
        // static collider as well.
        Target.Abnormity.Remove(EntityAbnormityType.IgnoreCtrl);
        Target.Physics2D!.MainCollider.Flag |= ColliderFlag.Static;
        Assert.False(Exec<FnHitBack>());
        // A push that had started in spite of its result would show up in the position or the
        // height after these frames.
        Run(5);
        Assert.Equal((start, 0L), (Target.Transform2D.Pos, Target.Transform2D.HeightPos));
    }

    [Fact]
    public void A_target_that_is_thrown_into_the_air_lands_again()
    {
        Exec<FnHitFly>(new FnHitFlyMeta { HitDistance = 2 * One });
        Run(5);
        Assert.True(Target.Transform2D.HeightPos > One);
        Run(100);
        Assert.Equal(0, Target.Transform2D.HeightPos);
        // The target starts at x = 8 and is thrown by two units, so it should land within half a
        // unit of 10.
        Assert.InRange(Target.Transform2D.Pos.x, 95 * One / 10, 105 * One / 10);
    }

    [Fact]
    public void FnBlowUp_holds_its_target_in_the_air_until_the_executor_is_destroyed()
    {
        Exec<FnBlowUp>(new FnBlowUpMeta { MaxHeight = 2 * One });
        Run(50);
        Assert.Equal(2 * One, Target.Transform2D.HeightPos);
        // The target is also drawn in from three units to about half a unit, the sum of the two
        // radii of 0.25.
        Assert.InRange(Target.Transform2D.Pos.Distance(Executor.Transform2D.Pos), 480_000, 520_000);
        Executor.DestroySelf();
        Run(100);
        Assert.Equal(0, Target.Transform2D.HeightPos);
    }

    [Fact]
    public void Entities_only_swap_positions_if_both_are_alive()
    {
        var (first, second) = (Executor.Transform2D.Pos, Target.Transform2D.Pos);
        Assert.True(Exec<FnExchangePos>());
        Assert.Equal((second, first), (Executor.Transform2D.Pos, Target.Transform2D.Pos));

        // After the swap the target is at the first position, and FnChangePos moves the executor
        // there too.
        Assert.True(Exec<FnChangePos>());
        Assert.Equal(first, Executor.Transform2D.Pos);

        // The executor is moved away from the target again, because a wrongly executed change of
        // position would otherwise not be noticed.
        Executor.Transform2D.Pos = second;
        Target.Unit!.GoDie(DeathReason.Logic, null);
        Run(2);
        Assert.False(Exec<FnChangePos>());
        Assert.False(Exec<FnExchangePos>());
        Assert.Equal(second, Executor.Transform2D.Pos);
    }

    [Fact]
    public void FnFollow_keeps_an_entity_at_the_position_of_another_one_for_a_limited_time()
    {
        Exec<FnFollow>(new FnFollowMeta { TimeMs = 400 });
        Target.Transform2D.Pos += Right * 3;
        Run(2);
        Assert.Equal(Target.Transform2D.Pos, Executor.Transform2D.Pos);
        // The time of 400 ms is ten frames. Twelve have passed after this step, so the next move
        // of the target is no longer followed.
        Run(10);
        Target.Transform2D.Pos += Right;
        Run(1);
        Assert.NotEqual(Target.Transform2D.Pos, Executor.Transform2D.Pos);
    }

    private static void AssertNear(Vector2d expected, Vector2d actual) => Assert.InRange(expected.Distance(actual), 0, 5000);
}
