/*
 * Compares the world's area, ray and target queries with a plain search through 150 random bodies,
 * or with small lanes whose answer is known. The constructor fills a 12 by 12 world from a fixed
 * seed and steps it once, because queries see new or changed bodies only after UpdateFrame. The
 * random tests then draw positions from the same generator and pass both results to AssertSame.
 * Tests on visibility, camps and offsets build worlds of their own with CreateLane and NewWorld,
 * and the last theory checks the walk over the grid's cells alone.
 */
namespace Skirmish.Foundation.Tests;

/// <summary>Queries of the grid must return the same as a search through all bodies.</summary>
public class QueryTests
{
    private const int Size = 12;
    private const uint Walls = 2;
    private const uint All = uint.MaxValue;

    private readonly CollisionManager _world = new();
    private readonly FastRandom _random = new();
    private readonly TestBody[] _bodies;

    public QueryTests()
    {
        // Must come before the first body is drawn. The fixed seed gives the same bodies and
        // queries in each run, so a failure can be repeated.
        _random.InitSeed(7);
        _world.Initialize(Size, Size, 0);
        _bodies = [.. Enumerable.Range(0, 150).Select(_ => AddRandomBody())];
        _world.UpdateFrame();
    }

    private TestBody AddRandomBody()
    {
        var body = new TestBody(_world, RandomPos(), _random.NextLong(100000, 1500000));
        // Without these masks the many overlapping bodies do not push each other apart in the
        // step.
        body.Collider.CMask = body.Collider.TargetCMask = 0;
        // About one body in five becomes a wall, which the ray tests look for.
        if (_random.NextInt(5) == 0)
            body.Collider.Mask = Walls;
        return body;
    }

    [Fact]
    public void Area_queries_return_the_same_as_a_linear_search()
    {
        for (var i = 0; i < 200; i++)
        {
            var (pos, radius) = (RandomPos(), _random.NextLong(1, 4000000));

            // This query counts a body as soon as its bounding circle reaches in, so both radii
            // are added; the next one looks only at the body's centre.
            AssertSame(b => SqrDistance(b, pos) < Square(radius + b.Collider.Shape!.BoundRaidus),
                _world.GetObjectsIncircle<TestBody>(pos, radius, 0, CampCheckType.All, All));
            AssertSame(b => SqrDistance(b, pos) < Square(radius),
                _world.GetObjectsPosIncircle<TestBody>(pos, radius, 0, CampCheckType.All, All));

            // The query takes a direction and a full angle, while SectorTest takes the two edges:
            // 45 degrees to each side of the direction. Normalizing removes the rounding error in
            // their length.
            var from = Vector2d.Right.Rotated(-FixedMath.PiOver2 / 2).Normalized;
            var to = Vector2d.Right.Rotated(FixedMath.PiOver2 / 2).Normalized;
            AssertSame(b => b.Collider.Shape!.SectorTest(pos, radius, from, to),
                _world.GetObjectsInSector<TestBody>(pos, radius, Vector2d.Right, FixedMath.PiOver2, 0, CampCheckType.All, All));

            var nearest = _world.FindNearestInCircle<TestBody>(pos, radius, 0, CampCheckType.All, All);
            // MinBy has to use the same distance function as the query, or close candidates could
            // rank differently. With no body in reach both sides are null.
            var expected = _bodies.Where(b => b.Collider.Shape!.CircleTest(pos, radius)).MinBy(b => b.Pos.FastDistance(pos));
            Assert.Equal(expected?.Collider.Id, nearest?.Collider.Id);
        }
    }

    [Fact]
    public void Ray_casts_return_the_same_as_a_linear_search()
    {
        for (var i = 0; i < 200; i++)
        {
            var (start, end) = (RandomPos(), RandomPos());
            var direction = end - start;
            // Normalize changes direction in place and returns the old length, which limits the
            // ray to the end point.
            var length = direction.Normalize();
            var ray = new RayCastInput { StartPos = start, Direction = direction, MaxDistance = length };

            var hits = new List<TestBody>();
            _world.RayCastAll(start, end, false, 0, CampCheckType.All, Walls, null, c => hits.Add((TestBody)c.UserData!));
            AssertSame(b => b.Collider.Mask == Walls && b.Collider.Shape!.RayCast(ray, out _), hits);
            // The three ray queries have to agree: this one returns true exactly when the list of
            // hits is not empty.
            Assert.Equal(hits.Count > 0, _world.RayCast(start, end, false, 0, CampCheckType.All, Walls));
            AssertSame(hits.Contains, _world.GetObjectsInRay<TestBody>(start, end, 0, CampCheckType.All, Walls));
        }
    }

    [Fact]
    public void Targets_are_chosen_by_visibility_then_priority_then_distance()
    {
        var (near, far, world) = CreateLane(near: 3, far: 5);
        // Without priorities the nearest body wins. Otherwise the higher number wins, equal
        // numbers fall back to distance, and a negative number excludes the body.
        Assert.Equal(near, Find(null, 0));
        Assert.Equal(far, Find((body, _) => body == far ? 5 : 1, 0));
        Assert.Equal(near, Find((_, _) => 1, 0));
        Assert.Null(Find((_, _) => -1, 0));

        // The wall at 4 hides the far body at 5, so the near one is chosen in spite of its lower
        // priority. The wall at 2 then hides both.
        AddWall(world, 4);
        Assert.Equal(near, Find((body, _) => body == far ? 5 : 1, Walls));
        AddWall(world, 2);
        Assert.Null(Find(null, Walls));

        TestBody? Find(Func<TestBody, int, int>? priority, uint blockMask) => world.FindNearestObjectIncircle(
            At(1), 6 * FixedMath.One, 0, CampCheckType.All, TestBody.Layer, priority, blockMask);
    }

    [Fact]
    public void A_resting_body_is_found_by_its_new_camp_and_layer()
    {
        var (near, _, world) = CreateLane(near: 3, far: 5);
        near.Collider.SetCamp(1);
        near.Collider.Mask = Walls;
        // The body has not moved, so SetDirty is needed for the next step to take over its new
        // camp and layer.
        near.Collider.SetDirty();
        world.UpdateFrame();

        Assert.Equal(near, world.FindNearestInCircle<TestBody>(At(1), 6 * FixedMath.One, 0, CampCheckType.EnemyCamp, Walls));
    }

    /// <summary>
    /// The pairs of seed and index depend on the random generator and the order of the candidates;
    /// if either changes, they have to be determined anew.
    /// </summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(3, 1)]
    public void Random_targets_are_chosen_among_the_visible_ones(long seed, int index)
    {
        var (first, second, world) = CreateLane(near: 3, far: 5);
        second.Pos += new Vector2d(0, FixedMath.One);
        world.UpdateFrame();

        Assert.Equal(index == 0 ? first : second, Pick(Walls));
        Assert.Equal(first, Pick(0));

        TestBody? Pick(uint blockMask) => world.FindRandomObjectInCircle<TestBody>(
            At(1), 6 * FixedMath.One, 0, CampCheckType.All, TestBody.Layer, seed, null, blockMask);
    }

    [Fact]
    public void Offsets_are_returned_separately_for_moving_and_static_bodies()
    {
        var world = NewWorld(edgeMask: 1);
        _ = new TestBody(world, new(5500000, 5500000));
        world.UpdateFrame();

        // The centres are 100000 apart, so the overlap is 900000 and the probe gets a third of it.
        // This body can move, so the static offset stays zero.
        Probe(new(5600000, 5500000), 500000, out var max, out var staticMax);
        Assert.Equal((new(300000, 0), Vector2d.Zero), (max, staticMax));

        // The probe sticks out of the map by 500000 - 200000. The border pushes by the full amount
        // and counts in both results.
        Probe(new(200000, 5500000), 500000, out max, out staticMax);
        Assert.Equal((new(300000, 0), new(300000, 0)), (max, staticMax));

        void Probe(Vector2d pos, long radius, out Vector2d offsetMax, out Vector2d staticMax) => world.TestCollision(
            pos, radius, out _, out offsetMax, out _, out staticMax, 0, CampCheckType.All, TestBody.Layer, TestBody.Layer);
    }

    [Theory]
    [InlineData(0.5, 0.5, 3.5, 0.5, "0,0 1,0 2,0 3,0")]
    [InlineData(3.5, 0.5, 0.5, 0.5, "3,0 2,0 1,0 0,0")]
    [InlineData(0.5, 0.5, 2.5, 1.5, "0,0 1,0 1,1 2,1")]
    [InlineData(0.5, 0.5, 1.5, 1.5, "0,0 0,1 1,1")]
    [InlineData(0.5, 2.5, 0.5, 0.5, "0,2 0,1 0,0")]
    [InlineData(-2.0, 0.5, 1.5, 0.5, "0,0 1,0")]
    public void The_rasterizer_returns_the_cells_that_a_line_crosses(double x0, double y0, double x1, double y1, string cells)
    {
        var line = new CollisionManager.Rasterizer(new(x0, y0), new(x1, y1), 4, 4);
        var visitedCells = new List<string>();
        // A cell number is row * 4 + column, and a negative one ends the walk. A line through the
        // corner (1, 1) goes up first, by way of 0,1, and cells outside the grid are left out.
        for (var cell = line.GetNext(); cell >= 0; cell = line.GetNext())
            visitedCells.Add($"{cell % 4},{cell / 4}");
        Assert.Equal(cells, string.Join(" ", visitedCells));
    }

    private Vector2d RandomPos() => new(_random.NextLong(Size * FixedMath.One), _random.NextLong(Size * FixedMath.One));

    private static long SqrDistance(TestBody body, Vector2d pos) => body.Pos.SqrDistance(pos);

    private static long Square(long value) => FixedMath.FixSquare(value);

    /// <summary>
    /// The bodies were created in the order of their ids, so only the found ones need sorting. A
    /// body that a query returns twice makes the test fail.
    /// </summary>
    private void AssertSame(Func<TestBody, bool> expected, List<TestBody> found) =>
        Assert.Equal(_bodies.Where(expected).Select(b => b.Collider.Id), found.Select(b => b.Collider.Id).Order());

    private static Vector2d At(int x) => new(x * FixedMath.One, 5500000);

    private static CollisionManager NewWorld(uint edgeMask = 0)
    {
        var world = new CollisionManager();
        world.Initialize(Size, Size, edgeMask);
        return world;
    }

    /// <summary>
    /// The bodies are 2 apart with radii of 0.3, so they do not touch and keep their places.
    /// </summary>
    private static (TestBody Near, TestBody Far, CollisionManager World) CreateLane(int near, int far)
    {
        var world = NewWorld();
        var lane = (new TestBody(world, At(near), 300000), new TestBody(world, At(far), 300000), world);
        world.UpdateFrame();
        return lane;
    }

    private static void AddWall(CollisionManager world, int x)
    {
        // The new layer takes the wall out of the searches for TestBody.Layer, so it blocks the
        // view without being a target.
        new TestBody(world, At(x), 200000, ColliderFlag.Static).Collider.Mask = Walls;
        world.UpdateFrame();
    }
}
