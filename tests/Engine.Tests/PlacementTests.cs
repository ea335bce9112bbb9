namespace Skirmish.Engine.Tests;

public class PlacementTests : SceneTest
{
    private readonly SceneNode _parent = new("parent") { LocalPosition = new(10, 0, 0), LocalAngle = 90, LocalScale = new(-2, 2, 2) };

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True((expected - actual).Length() < 1e-4f, $"{expected} is not {actual}");

    [Fact]
    public void A_child_shares_its_parents_placement()
    {
        var child = new SceneNode("child", _parent) { LocalPosition = new(1, 1, 0) };
        // Mirrored and doubled to (-2, 2), then turned a quarter to the left.
        Near(new(8, -2, 0), child.Position);
        Near(new(1, 1, 0), Vector3.Transform(child.Position, child.Parent!.ToLocal));
    }

    [Fact]
    public void A_node_keeps_its_local_place_under_a_new_parent_or_the_worlds_if_asked()
    {
        var node = new SceneNode("node") { LocalPosition = new(3, 4, 0), LocalAngle = 30 };
        var up = node.Direction(Vector3.UnitY);
        node.SetParent(_parent, keepWorld: true);
        Near(new(3, 4, 0), node.Position);
        Near(up, node.Direction(Vector3.UnitY));
        Near(Vector3.One, node.WorldScale);

        node.SetParent(null);
        node.LocalPosition = new(3, 4, 0);
        node.SetParent(_parent);
        Near(new(3, 4, 0), node.LocalPosition);
    }

    [Fact]
    public void A_parent_that_is_scaled_to_nothing_spoils_no_placement()
    {
        var node = new SceneNode("node") { LocalPosition = new(3, 4, 0), LocalScale = new(2) };
        _parent.LocalScale = Vector3.Zero;
        node.SetParent(_parent, keepWorld: true);
        _parent.LocalScale = Vector3.One;
        Near(new(2), node.WorldScale);
        Assert.True(float.IsFinite(node.Position.Length()));
    }

    [Fact]
    public void The_moved_flag_is_raised_by_any_ancestor_and_stays_until_somebody_clears_it()
    {
        var child = new SceneNode("child", new SceneNode("between", _parent));
        child.Moved = false;
        _parent.LocalAngle = 10;
        Assert.True(child.Moved);
        child.Moved = false;
        _parent.LocalAngle = 10;
        Assert.False(child.Moved);
        _parent.LocalAngle = 11;
        Assert.True(child.Moved);
    }

    [Theory]
    [InlineData(-90, 270)]
    [InlineData(360, 0)]
    [InlineData(45, 45)]
    public void Angles_read_back_from_0_to_360(float set, float read) =>
        Assert.Equal(read, new SceneNode("n") { LocalAngle = set }.LocalAngle, 3);

    [Fact]
    public void A_node_turns_to_point_upward_along_a_direction()
    {
        var node = new SceneNode("n");
        node.PointUpAlong(new(1, 1));
        Near(Vector3.Normalize(new(1, 1, 0)), node.Direction(Vector3.UnitY));
    }
}
