/*
 * Runs a small world of 10 by 10 units frame by frame and checks which contacts its bodies get,
 * how far they are pushed, and when adding or removing one takes effect. The tests place bodies
 * with Add, change their masks or positions, and then call UpdateFrame, directly or through Step;
 * contacts, events and pushes come out of that call. Each body collects its events in Events,
 * which are compared in order. Coordinates are fixed-point numbers with 1000000 to the unit, and
 * the expected values rest on default bodies whose two radii add up to 1000000.
 */
namespace Skirmish.Foundation.Tests;

public class CollisionWorldTests
{
    /// <summary>
    /// Mask of the map's border, given to Initialize: a body is held inside the map only if its
    /// TargetCMask has this bit.
    /// </summary>
    private const uint Edge = 2;

    private readonly CollisionManager _world = new();

    public CollisionWorldTests() => _world.Initialize(10, 10, Edge);

    [Fact]
    public void Contacts_raise_events_until_one_step_after_their_end()
    {
        var sensor = Add(2, 5);
        var body = Add(7, 5);
        // With these masks cleared the two bodies do not push each other, so the body stays where
        // the loop puts it.
        sensor.Collider.CMask = sensor.Collider.TargetCMask = 0;

        int[] positions = [4, 2, 2, 3, 2, 4, 4];
        foreach (var x in positions)
        {
            // The shift of 100000 makes position 3 an overlap: the centres are then 900000 apart,
            // while circles at exactly 1000000 only touch and have no contact.
            body.Pos = At(x, 5) - new Vector2d(100000, 0);
            _world.UpdateFrame();
        }

        // Seven steps give five events: the first has no contact yet, the next four overlap, the
        // sixth reports the exit and the seventh nothing.
        CollisionStatus[] expected =
            [CollisionStatus.Enter, CollisionStatus.Stay, CollisionStatus.Stay, CollisionStatus.Stay, CollisionStatus.Exit];
        Assert.Equal(expected, sensor.Events.Select(e => e.Status));
        Assert.Equal(expected, body.Events.Select(e => e.Status));
        Assert.False(sensor.Collider.HasContactColliders());
    }

    [Fact]
    public void Contacts_of_resting_bodies_are_not_tested_again()
    {
        var (first, second) = (Add(2, 5), Add(2, 5));
        Detach(first, second);
        Step(3);
        Assert.Equal([CollisionStatus.Enter, CollisionStatus.Stay, CollisionStatus.Stay], first.Events.Select(e => e.Status));

        // Neither body moves, so SetDirty has to announce the change. The exit is raised once,
        // which makes four events in five steps.
        second.Collider.IsEnable = false;
        second.Collider.SetDirty();
        Step(2);
        Assert.Equal(CollisionStatus.Exit, first.Events[^1].Status);
        Assert.Equal(4, first.Events.Count);
    }

    [Fact]
    public void A_removed_body_is_still_found_until_the_next_step()
    {
        var (kept, removed) = (Add(2, 5), Add(2, 5));
        Step(1);
        var handle = new PoolObjectHandle<SimCollider>(removed.Collider);

        // This only requests the removal: queries, contacts and handles keep the body until the
        // next UpdateFrame carries it out.
        _world.RemoveCollider(removed.Collider);
        Assert.Equal([kept, removed], Find<TestBody>(2, 5));
        Assert.True(kept.Collider.CheckContract(handle));

        Step(1);
        Assert.Equal([kept], Find<TestBody>(2, 5));
        Assert.Null(handle.Value);
        Assert.Null(kept.Collider.CollisionList);
        // The kept body gets no Exit for a removed partner, so Enter and Exit do not always come
        // in pairs.
        Assert.Equal([(CollisionStatus.Enter, removed)], kept.Events);
    }

    [Fact]
    public void Uninitializing_the_world_invalidates_all_handles()
    {
        var handle = new PoolObjectHandle<SimCollider>(Add(2, 5).Collider);
        Add(2, 5);
        Step(1);

        _world.Uninitialize();
        Assert.Null(handle.Value);

        _world.Initialize(10, 10, Edge);
        var next = Add(2, 5);
        Step(1);
        // Ids start again at 1, and the empty event list shows that the two earlier bodies at this
        // spot are gone.
        Assert.Equal(1u, next.Collider.Id);
        Assert.Empty(next.Events);
    }

    [Fact]
    public void Only_the_id_of_a_body_that_never_became_ready_is_used_again()
    {
        // This collider is never set up as a body, so the step gives its id 1 back. A body made by
        // Add uses its id up: even after its removal the next id is 2.
        Assert.Equal(1u, _world.AddCollider().Id);
        Step(1);

        var body = Add(2, 5);
        Assert.Equal(1u, body.Collider.Id);
        _world.RemoveCollider(body.Collider);
        Step(1);
        Assert.Equal(2u, _world.AddCollider().Id);
    }

    [Fact]
    public void Movable_bodies_are_each_pushed_by_a_third_of_the_overlap_and_by_half_at_a_static_one()
    {
        // The left pair overlaps by 1000000 - 900000 = 100000, so each body moves 33333 in one
        // step and some overlap remains. The mover overlaps the wall by 600000 and takes half of
        // it, 300000, while the wall stays.
        var (left, right) = (Add(2, 2), Add(2, 2, 900000));
        var (mover, wall) = (Add(5, 5), Add(5, 5, 400000, ColliderFlag.Static));
        Step(1);

        Assert.Equal(At(2, 2) - new Vector2d(33333, 0), left.Pos);
        Assert.Equal(At(2, 2, 933333), right.Pos);
        Assert.Equal(At(5, 5) - new Vector2d(300000, 0), mover.Pos);
        Assert.Equal(At(5, 5, 400000), wall.Pos);
    }

    [Fact]
    public void Bodies_that_do_not_push_still_touch()
    {
        var (first, second) = (Add(2, 2), Add(2, 2, 500000));
        Detach(first, second);
        Step(2);

        Assert.Equal(At(2, 2), first.Pos);
        Assert.Equal(2, first.Events.Count);
    }

    [Fact]
    public void An_off_center_push_also_rotates_a_rotatable_body()
    {
        var bar = Add(5, 5, flag: ColliderFlag.Rotatable);
        // SetRect takes the full size, so the bar's top is at 5.5. The circle at (6.5, 5.8)
        // reaches down to 5.3; a third of the overlap of 200000 is the limit of 66666 below.
        bar.Collider.SetRect(new(4000000, 1000000));
        bar.Pos = At(5, 5);
        Add(6, 5, 500000).Pos += new Vector2d(0, 800000);
        Step(1);

        Assert.True(bar.Angle < 0, "pushed down on its right, the bar turns clockwise");
        Assert.InRange(bar.Pos.y, At(5, 5).y - 66666, At(5, 5).y - 1);
    }

    [Fact]
    public void The_edge_of_the_map_pushes_bodies_that_collide_with_it()
    {
        var (inside, outside, right) = (Add(0, 0), Add(0, 5), Add(9, 2));
        inside.Collider.TargetCMask = right.Collider.TargetCMask = Edge;
        inside.Pos = new(-2000000, 10300000);
        right.Pos = new(10300000, 200000);
        // This body lies just as far out, but without the Edge bit it is left there. The others
        // are moved in fully in one step, until their centres are 500000 from the border.
        outside.Pos = new(-2000000, 5000000);
        Step(1);

        Assert.Equal(new(500000, 9500000), inside.Pos);
        Assert.Equal(new(9500000, 500000), right.Pos);
        Assert.Equal(new(-2000000, 5000000), outside.Pos);
    }

    [Fact]
    public void Contacts_are_listed_by_the_direction_of_detection_newest_first()
    {
        var center = Add(5, 5, flag: ColliderFlag.Static);
        var contacts = Enumerable.Range(0, 3).Select(_ => Add(5, 5, flag: ColliderFlag.Static)).ToArray();
        // Makes detection one-sided: the center detects contacts[0] but not the reverse,
        // contacts[1] detects the center but not the reverse, and contacts[2] works both ways.
        contacts[0].Collider.TargetMask = 0;
        contacts[1].Collider.Mask = 4;
        Step(1);

        Assert.Equal([contacts[0], contacts[2]], List(center.Collider.GetContactObjects<TestBody>()));
        Assert.Equal([contacts[1], contacts[2]], List(center.Collider.GetInvertContactObjects<TestBody>()));
        Assert.Equal([contacts[1]], List(center.Collider.GetInvertContactObjects<TestBody>(4)));
        Assert.Equal(contacts[0], center.Collider.GetContactObject<TestBody>());
        Assert.Equal(contacts[2], center.Collider.GetContactObject<TestBody>(body => body != contacts[0]));
        // All bodies share one position, so the distances are equal and the first entry of the
        // list wins.
        Assert.Equal(contacts[1], center.Collider.FindNearestInvertContactObject<TestBody>(uint.MaxValue));
        Assert.True(center.Collider.HasContract(4));
        Assert.Equal(center.Events.Select(e => e.Other), List(center.Collider.GetContactObjects<TestBody>()));
    }

    [Fact]
    public void Collisions_are_filtered_by_team_and_layer()
    {
        var (red, blue) = (Add(5, 5), Add(5, 5));
        red.Collider.Cct = CampCheckType.SelfCamp;
        red.Collider.SetCamp(1);
        // Camps 33 and 1 differ by 32 and count as the same camp here, so the check for the own
        // camp lets the contact through.
        blue.Collider.SetCamp(33);
        Step(1);
        Assert.True(red.Collider.CheckContract(blue.Collider));

        blue.Collider.SetCamp(2);
        blue.Collider.SetDirty();
        Step(1);
        Assert.False(red.Collider.CheckContract(blue.Collider));
        Assert.Equal(~4u, CampCheckType.EnemyCamp.GetTargetCampMask(4));
    }

    [Fact]
    public void Handlers_can_add_and_remove_bodies()
    {
        var (first, second) = (Add(5, 5), Add(5, 5));
        TestBody? added = null;
        // Changes the world from inside its own step. The removed body still has its one event,
        // and the added one gets its first contact in the next step; ??= adds a body on the first
        // call only.
        second.Collider.EventHandler = (_, other, _) =>
        {
            _world.RemoveCollider(other);
            added ??= Add(5, 5);
        };

        Step(1);
        Assert.Single(first.Events);
        Assert.Empty(added!.Events);

        Step(1);
        Assert.Single(first.Events);
        Assert.Equal([(CollisionStatus.Enter, second)], added.Events);
    }

    private static Vector2d At(int x, int y, long offsetX = 0) => new(x * FixedMath.One + offsetX, y * FixedMath.One);

    private TestBody Add(int x, int y, long offsetX = 0, ColliderFlag flag = 0) => new(_world, At(x, y, offsetX), flag: flag);

    /// <summary>
    /// Stops the pushing only; Mask and TargetMask stay as they are, so contacts and events still
    /// occur.
    /// </summary>
    private static void Detach(params TestBody[] bodies)
    {
        foreach (var body in bodies)
            body.Collider.CMask = body.Collider.TargetCMask = 0;
    }

    private void Step(int count)
    {
        for (var i = 0; i < count; i++)
            _world.UpdateFrame();
    }

    private List<T> Find<T>(int x, int y) where T : class =>
        _world.GetObjectsIncircle<T>(At(x, y), FixedMath.One, 0, CampCheckType.All, uint.MaxValue);

    private static List<TestBody> List(SimCollider.Contacts<TestBody> contacts)
    {
        var list = new List<TestBody>();
        foreach (var body in contacts)
            list.Add(body);
        return list;
    }
}
