/*
 * Follows bullets that reflect, return to their owner or circle around it. The tests step the
 * battle by frames of 0.4 units at the default speed and read the direction, the end position or
 * the static log. An entry in that log shows that the destroy functions of a bullet ran.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Bullets that are fired in a direction, and change it during their flight.</summary>
public sealed class TurningBulletTests : BulletFixture
{
    /// <summary>
    /// Shared by the tests; the volley case adds its group to a copy.
    /// </summary>
    private static readonly BulletDynamicData AimRight = new() { TargetDirAxis = Vector2d.Right };

    /// <summary>
    /// The test framework creates an instance per test, so each one starts with an empty log.
    /// </summary>
    public TurningBulletTests() => FnLog.Entries.Clear();

    /// <summary>Fires a bullet between two walls that are 2.5 units apart.</summary>
    [Theory]
    [InlineData(2, 20, 3, true)]
    [InlineData(0, 6, 2, false)]
    public void A_reflecting_bullet_ends_after_its_maximum_number_of_bounces_or_at_its_range(
        int maxBounces, int range, int walls, bool explodes)
    {
        BuildWall(-1);
        BuildWall(2.5);
        var meta = new ResMetaReflectBullet
        {
            MaxDistance = range * One, MaxReflCnt = maxBounces, DestroyFunctions = [Fn<FnLog>()],
        };
        // With two bounces the bullet turns twice and explodes at the third wall. With 0 there is
        // no limit on bounces: the range of 6 ends the flight after two turns, without running the
        // destroy functions.
        var bullet = Fire<ComReflectBullet>(meta, AimRight, PhysicsLayer.BulletBlock);
        var turns = 0;
        var dir = bullet.Transform2D.Direction;
        for (var i = 0; i < 60 && !bullet.Destroyed; i++)
        {
            Run(1);
            // A negative dot product means that the direction has reversed since the last counted
            // turn.
            if (!bullet.Destroyed && bullet.Transform2D.Direction.Dot(dir) < 0)
                (turns, dir) = (turns + 1, bullet.Transform2D.Direction);
        }

        Assert.Equal((walls, explodes ? 1 : 0), (turns + FnLog.Entries.Count, FnLog.Entries.Count));
    }

    [Fact]
    public void A_reflecting_bullet_that_is_not_destroyed_by_hits_bounces_off_units()
    {
        var target = CreateUnit(4);
        var meta = new ResMetaReflectBullet { AttackPoint = 10 * One, MaxDistance = 20 * One, Flags = BulletFlag.DontDestroyOnHit };

        // The bullet hits the target off-center, so it is deflected to the side.
        target.Transform2D.Pos = new Vector2d(4 * One, 4_650_000);
        var bullet = Fire<ComReflectBullet>(meta, AimRight);
        // 15 frames are 6 of 20 units, so the bullet is still flying when its direction is read.
        Run(15);

        Assert.Equal(90, Hp(target));
        Assert.InRange(bullet.Transform2D.Direction.y, One / 2, One);
    }

    [Theory]
    [InlineData(false, 9, 80)]
    [InlineData(true, 9, 90)]
    [InlineData(false, 3, 80)]
    public void A_returning_bullet_flies_to_its_owner_and_hits_twice_unless_it_is_part_of_a_volley(bool volley, double wallDistance, int hp)
    {
        var (owner, target) = (CreateUnit(1, camp: 1), CreateUnit(3));
        // A wall at 9 is out of reach, so the bullet turns at its range of 4. A wall at 3 turns it
        // earlier, but behind the target, which is still hit twice.
        BuildWall(wallDistance);
        var group = volley ? BulletGroup.Alloc() : null;
        var meta = new ResDirBullet { AttackPoint = 10 * One, MaxDistance = 4 * One, Flags = BulletFlag.DontDestroyOnHit };
        var bullet = Fire<ComBackBullet>(meta, AimRight with { Group = group }, PhysicsLayer.Body | PhysicsLayer.BulletBlock);
        bullet.DirectOwner = owner;
        var end = Vector2d.Zero;
        bullet.DestroyCallback = destroyed => end = destroyed.Transform2D.Pos;

        Run(12);
        // The owner moves during the flight, so the bullet has to end at the new position, not
        // where the owner stood.
        owner.Transform2D.Pos = new Vector2d(One, 6 * One);
        Run(20);
        Assert.Equal((owner.Transform2D.Pos, hp), (end, Hp(target)));
    }

    [Fact]
    public void A_returning_bullet_also_returns_from_the_corner_of_a_wall()
    {
        var owner = CreateUnit(1, camp: 1);
        BuildWall(1.2);
        BuildWall(1.3);
        var returned = 0;
        // The angles run from 0 to 0.99 radians. The near corner of the walls lies 0.7 units ahead
        // and 0.5 aside, at about 0.62 radians, so the shots pass from the face across the corner.
        for (var angle = 0; angle < 100; angle++)
        {
            var aim = new BulletDynamicData { TargetDirAxis = Vector2d.CreateRotation(angle * One / 100) };
            var bullet = Fire<ComBackBullet>(new ResDirBullet { MaxDistance = 4 * One }, aim, PhysicsLayer.BulletBlock);
            bullet.DirectOwner = owner;
            bullet.DestroyCallback = destroyed => returned += destroyed.Transform2D.Pos == owner.Transform2D.Pos ? 1 : 0;
            Run(30);
        }

        Assert.Equal(100, returned);
    }

    [Fact]
    public void An_orbiting_bullet_spirals_outwards_and_ends_after_one_turn()
    {
        var owner = CreateUnit(10, camp: 1);
        var meta = new ResMetaBullet { MaxDistance = 3 * One, DestroyFunctions = [Fn<FnLog>()] };
        var bullet = Fire<ComAroundBullet>(meta, AimRight);
        bullet.DirectOwner = owner;
        bullet.Attr.InitAttrAttr(AttrType.MoveSpeed, 6 * One);

        // The bullet moves out from its owner at x = 10, not from where it was fired: 12 frames of
        // 0.24 units give 12.88.
        Run(12);
        Assert.Equal(new Vector2d(12_880_000, 5 * One), bullet.Transform2D.Pos);

        // The bullet turns by 0.04 radians in the frame in which it reaches its range, and then by 0.08 per frame.
        Run(1 + 78);
        Assert.Empty(FnLog.Entries);
        Run(1);
        Assert.Single(FnLog.Entries);
    }
}
