/*
 * Translates the fixed-point calls of the scenarios into the floating-point units of Aether and
 * back. Each body gets a single fixture, whose category tells the queries whether it is a block, a
 * unit or something else. Queries first collect fixtures by bounding box and then test them
 * exactly. Camps have no effect here.
 */
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;

namespace Skirmish.Bench;

/// <summary>Runs the same bodies in a general physics engine, for comparison.</summary>
public sealed class ReferenceBodyWorld : IBodyWorld
{
    /// <summary>
    /// One step at 25 steps per second. Walk divides by the same value, so both must change
    /// together.
    /// </summary>
    private const float StepTime = 0.04f;
    private const Category Blocks = Category.Cat1;
    private const Category Units = Category.Cat2;
    private const Category Others = Category.Cat3;

    private readonly World _world = new(Vector2.Zero);

    public void CreateMap(int size)
    {
        Vector2[] corners = [new(0, 0), new(size, 0), new(size, size), new(0, size)];
        // The modulo joins the last corner to the first, which closes the border.
        for (var i = 0; i < corners.Length; i++)
            _world.CreateEdge(corners[i], corners[(i + 1) % corners.Length]);
    }

    public IBody Add(BodyKind kind, int camp, Vector2d pos)
    {
        var radius = FixedMath.FixToFloat(kind.Radius);
        var isBlock = kind == BodyKind.Block;
        var body = _world.CreateBody(ToFloat(pos), 0, isBlock ? BodyType.Static : BodyType.Dynamic);
        body.FixedRotation = true;

        // The radius of a block is half its side, hence the doubling.
        var fixture = isBlock ? body.CreateRectangle(2 * radius, 2 * radius, 1, Vector2.Zero) : body.CreateCircle(radius, 1);
        fixture.IsSensor = !isBlock && !kind.IsUnit;
        fixture.CollisionCategories = isBlock ? Blocks : kind.IsUnit ? Units : Others;
        // The engine lets two fixtures touch only if each accepts the category of the other.
        // Blocks accept everything, but a sensor accepts only units, so the pair of sensor and
        // block is dropped.
        fixture.CollidesWith = kind switch
        {
            BodyKind.Block => Category.All,
            BodyKind.Bullet => Blocks | Units,
            BodyKind.Sensor => Units,
            _ => Category.All,
        };
        return new ReferenceBody(_world, body);
    }

    public void Step() => _world.Step(StepTime);

    public int CountUnits(Vector2d pos, long radius)
    {
        var (center, range) = (ToFloat(pos), FixedMath.FixToFloat(radius));
        var count = 0;
        _world.QueryAABB(fixture =>
        {
            // The box also returns fixtures near its corners, so the distance decides. Adding the
            // radius of the unit counts it as soon as its rim overlaps the circle.
            if (fixture.CollisionCategories == Units && (fixture.Body.Position - center).Length() < range + fixture.Shape.Radius)
                count++;
            // Returning true continues the query.
            return true;
        }, Around(center, range));
        return count;
    }

    public bool SeesUnit(Vector2d pos, long radius)
    {
        var (center, nearest) = (ToFloat(pos), FixedMath.FixToFloat(radius));
        var seen = false;
        _world.QueryAABB(fixture =>
        {
            if (fixture.CollisionCategories != Units)
                return true;

            var distance = (fixture.Body.Position - center).Length();
            // Unlike in CountUnits, the centre of the unit must be within the range. The range
            // shrinks to each visible unit found, which saves rays: after one at distance 3, a
            // unit at distance 4 is not tested.
            if (distance < nearest && !HitsBlock(center, fixture.Body.Position))
                (nearest, seen) = (distance, true);
            return true;
        }, Around(center, nearest));
        return seen;
    }

    public bool HitsBlock(Vector2d start, Vector2d end) => HitsBlock(ToFloat(start), ToFloat(end));

    private bool HitsBlock(Vector2 start, Vector2 end)
    {
        // A ray of length zero has no direction to cast in, so it counts as no hit.
        if (start == end)
            return false;

        var hit = false;
        _world.RayCast((fixture, _, _, fraction) =>
        {
            if (fixture.CollisionCategories != Blocks)
                return -1;

            hit = true;
            // Returning the fraction cuts the ray off at this hit, so only nearer fixtures are
            // still reported.
            return fraction;
        }, start, end);
        return hit;
    }

    private static AABB Around(Vector2 center, float radius) =>
        new(center - new Vector2(radius, radius), center + new Vector2(radius, radius));

    private static Vector2 ToFloat(Vector2d v) => new(FixedMath.FixToFloat(v.x), FixedMath.FixToFloat(v.y));

    private sealed class ReferenceBody(World world, Body body) : IBody
    {
        public Vector2d Pos => new(body.Position.X, body.Position.Y);

        /// <summary>
        /// The engine moves bodies by velocity, so the move is divided by the step time: a move of
        /// 0.08 becomes a velocity of 2, which covers 0.08 in 0.04 seconds. The velocity stays
        /// until the next call.
        /// </summary>
        public void Walk(Vector2d move) => body.LinearVelocity = ToFloat(move) / StepTime;

        public void Remove() => world.Remove(body);
    }
}
