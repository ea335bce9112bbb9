/*
 * Fires bullets to the right along y = 5 and checks which units they hit, how far they fly and how
 * much damage they do. A table of shots covers range, camps, walls and volleys, while separate
 * tests cover explosions and damage that grows with distance. The last test calls the aim
 * prediction directly, without a battle entity.
 */
namespace Skirmish.Battle.Tests;

public sealed class StraightBulletTests : BulletFixture
{
    /// <summary>
    /// A shot at targets 2, 4 and 6 units away, the numbers of the hit targets, and the distance that the bullet flies.
    /// </summary>
    public sealed record Shot(string Name, string Hits, long Distance, BulletFlag Flags = 0)
    {
        public long Range { get; init; } = 8;
        /// <summary>
        /// Camp 1 makes the targets team mates of the bullet.
        /// </summary>
        public uint Camp { get; init; } = 2;
        /// <summary>
        /// Above 1, the bullets share one group, which limits them to one hit per target.
        /// </summary>
        public int Volley { get; init; } = 1;

        /// <summary>The distance from the shooter to the center of a wall with a side of one unit.</summary>
        public double? WallDistance { get; init; }

        /// <summary>
        /// Labels a test case by its name instead of the long text that a record generates from its
        /// properties.
        /// </summary>
        public override string ToString() => Name;
    }

    /// <summary>
    /// Walls reach half a unit to each side of their center. At -0.3 the wall covers -0.8 to 0.2,
    /// so the bullet starts inside and may leave; at 0.7 it covers 0.2 to 1.2, so the bullet starts
    /// outside and is stopped at once.
    /// </summary>
    public static TheoryData<Shot> Shots =>
    [
        new("the first target stops it", "1", 2),
        new("it passes through targets", "123", 8, BulletFlag.DontDestroyOnHit),
        new("short range", "", 1) { Range = 1 },
        new("team mates are not hit", "", 8) { Camp = 1 },
        new("a wall stops it", "1", 2, BulletFlag.DontDestroyOnHit) { WallDistance = 3 },
        new("no wall stops it", "123", 8, BulletFlag.DontDestroyOnHit | BulletFlag.HitThroughBlock) { WallDistance = 3 },
        new("a bullet can leave a wall", "1", 2) { WallDistance = -0.3 },
        new("a bullet cannot enter a wall", "", 0) { WallDistance = 0.7 },
        new("a volley hits everyone once", "123", 8, BulletFlag.DontDestroyOnHit) { Volley = 3 },
    ];

    [Theory]
    [MemberData(nameof(Shots))]
    public void The_record_of_a_straight_bullet_determines_what_it_hits(Shot shot)
    {
        var targets = new[] { CreateUnit(3, camp: shot.Camp), CreateUnit(5, camp: shot.Camp), CreateUnit(7, camp: shot.Camp) };
        if (shot.WallDistance is { } distance)
            BuildWall(distance);
        Run(1);

        var meta = new ResDirBullet { AttackPoint = 10 * One, MaxDistance = shot.Range * One, Flags = shot.Flags };
        var group = shot.Volley > 1 ? BulletGroup.Alloc() : null;
        var end = 0L;
        for (var i = 0; i < shot.Volley; i++)
        {
            var data = new BulletDynamicData { TargetDirAxis = Vector2d.Right, Group = group };
            var bullet = Fire<ComDirBullet>(meta, data, PhysicsLayer.Body | PhysicsLayer.BulletBlock);
            bullet.DestroyCallback = destroyed => end = destroyed.Transform2D.Pos.x - One;
        }

        // 30 frames allow 12 units of flight, more than the longest range of 8.
        Run(30);
        Assert.Equal(shot.Hits, string.Concat(targets.Select((target, i) => Hp(target) == 90 ? $"{i + 1}" : "")));
        // The text above counts only units with exactly 90 hit points. A unit hit twice would look
        // unhit there, so this check catches it.
        Assert.All(targets, target => Assert.InRange(Hp(target), 90, 100));
        // The division drops fractions: a bullet that stops after 2.4 units counts as 2.
        Assert.Equal(shot.Distance, end / One);
    }

    /// <summary>
    /// The explosion is in both lists, so a bullet that is already ending is told to explode again.
    /// With an attack of 0, the lost 10 points come from the destroy functions; 80 left would mean
    /// that they ran twice.
    /// </summary>
    [Fact]
    public void A_bullet_that_is_made_to_explode_repeatedly_explodes_once()
    {
        var target = CreateUnit(3);
        FunctionRes[] explode = [Fn<FnBulletExplode>(new FnBulletExplodeMeta { Tgt = EntitySelection.Target })];
        var meta = new ResDirBullet
        {
            AttackPoint = 0,
            MaxDistance = 8 * One,
            HitFunctions = explode,
            DestroyFunctions = [.. explode, Fn<FnReduceHp>(new FnReduceHpMeta { Value = 10 * One })],
        };
        Fire<ComDirBullet>(meta, new BulletDynamicData { TargetDirAxis = Vector2d.Right });
        Run(30);

        Assert.Equal(90, Hp(target));
    }

    [Theory]
    [InlineData(5, 75)]
    [InlineData(10, 100)]
    public void The_damage_of_a_bullet_can_increase_with_the_distance(long distance, long damage)
    {
        // The attributes of the bullet and of its top owner apply, but not that of its direct owner.
        var fighter = CreateUnit(1, 1, camp: 1);
        var owner = CreateUnit(1, 1, camp: 1);
        owner.DirectOwner = fighter;
        fighter.Attr.InitAttrAttr(AttrType.AttackPointRatio, 2 * One);
        owner.Attr.InitAttrAttr(AttrType.AttackPointRatio, 100 * One);

        var target = CreateUnit(1 + distance);
        // The full damage is 25 * 2 * 2 = 100. The ratio grows from 0.5 at the start to 1 at 10
        // units, so 5 units give 0.75 and 75 damage. One unit changes the damage by 5, which is
        // the tolerance for where the bodies touch.
        var meta = new ResDirBullet { AttackPoint = 25 * One, MaxDistance = 20 * One, StartAtkPointRatio = One / 2 };
        var bullet = Fire<ComDirBullet>(meta, new BulletDynamicData { TargetDirAxis = Vector2d.Right, AtkDistance = 10 * One });
        bullet.DirectOwner = owner;
        bullet.Attr.InitAttrAttr(AttrType.AttackPointRatio, 2 * One);
        Run(30);

        Assert.InRange(100 - Hp(target), damage - 5, damage + 5);
    }

    /// <summary>
    /// The velocity of a target at (10, 0), and the direction in degrees that a bullet with a speed of 2 needs.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1.0, 0)]
    [InlineData(-1, 0, 1.0, 0)]
    [InlineData(-1, 1, 1.0, 30)]
    [InlineData(-1, 1, 0.5, 15)]
    [InlineData(0, 3, 1.0, 90)]
    public void The_aim_leads_a_moving_target(int x, int y, double ratio, int degrees)
    {
        var offset = new Vector2d(10 * One, 0);
        var velocity = new Vector2d(x * One, y * One);
        var leadRatio = (long)(ratio * One);
        // To meet a target that moves sideways at 1, a bullet with speed 2 needs a sine of 1/2,
        // which is 30 degrees. A sideways speed of 3 cannot be matched, and 90 degrees are
        // expected.
        var direction = ComDirectionBullet.GetPredictDir(offset, velocity, 2 * One, 10 * One, leadRatio);
        var directionByOverload = ComDirectionBullet.GetPredictDir(offset, velocity, 0, 2 * One, 10 * One, leadRatio);

        Assert.InRange(FixedMath.FixRad2Deg(direction.ToAngle()), (degrees - 1) * One, (degrees + 1) * One);
        Assert.InRange(direction.Distance(directionByOverload), 0, One / 100);
    }
}
