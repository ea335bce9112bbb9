/*
 * Checks how positions, angles and scales combine along a chain of parents, and what is kept when
 * a node changes its parent. The shared _parent is moved, rotated by 90 degrees, scaled and
 * mirrored, so that a step left out or taken in the wrong order shows in the result.
 */
namespace Skirmish.Engine.Tests;

public class PlacementTests : SceneTest
{
    private readonly SceneNode _parent = new("parent") { LocalPosition = new(10, 0, 0), LocalAngle = 90, LocalScale = new(-2, 2, 2) };

    /// <summary>
    /// Compares by distance, as rotations leave small rounding errors.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True((expected - actual).Length() < 1e-4f, $"{expected} is not {actual}");

    [Fact]
    public void Children_inherit_the_transform_of_their_parent()
    {
        // The rotation yields (-2, -2), and the parent's offset of 10 makes it (8, -2). ToLocal
        // has to undo all three steps.
        var child = new SceneNode("child", _parent) { LocalPosition = new(1, 1, 0) };
        // Mirrored and scaled by two to (-2, 2), then rotated by 90 degrees to the left.
        AssertNear(new(8, -2, 0), child.Position);
        AssertNear(new(1, 1, 0), Vector3.Transform(child.Position, child.Parent!.ToLocal));
    }

    [Fact]
    public void A_new_parent_keeps_the_local_or_the_world_position()
    {
        var node = new SceneNode("node") { LocalPosition = new(3, 4, 0), LocalAngle = 30 };
        var up = node.Direction(Vector3.UnitY);
        node.SetParent(_parent, keepWorld: true);
        AssertNear(new(3, 4, 0), node.Position);
        AssertNear(up, node.Direction(Vector3.UnitY));
        // The local scale must make up for the parent's (-2, 2, 2), mirroring included.
        AssertNear(Vector3.One, node.WorldScale);

        node.SetParent(null);
        node.LocalPosition = new(3, 4, 0);
        node.SetParent(_parent);
        AssertNear(new(3, 4, 0), node.LocalPosition);
    }

    [Fact]
    public void A_parent_with_scale_zero_does_not_damage_transforms()
    {
        var node = new SceneNode("node") { LocalPosition = new(3, 4, 0), LocalScale = new(2) };
        // A scale of zero cannot be inverted, so no local transform could keep the world position.
        // The node has to come out with its own scale of 2 and finite numbers once the parent has
        // a size again.
        _parent.LocalScale = Vector3.Zero;
        node.SetParent(_parent, keepWorld: true);
        _parent.LocalScale = Vector3.One;
        AssertNear(new(2), node.WorldScale);
        Assert.True(float.IsFinite(node.Position.Length()));
    }

    [Fact]
    public void A_changed_parent_sets_the_moved_flag_of_its_descendants()
    {
        var child = new SceneNode("child", new SceneNode("between", _parent));
        // The flag stays set until it is cleared by hand. It must pass through the node in
        // between, and setting the same angle again must not raise it.
        child.Moved = false;
        _parent.LocalAngle = 10;
        Assert.True(child.Moved);
        child.Moved = false;
        _parent.LocalAngle = 10;
        Assert.False(child.Moved);
        _parent.LocalAngle = 11;
        Assert.True(child.Moved);
    }

    /// <summary>
    /// Angles wrap by full turns: -90 reads as 270, and 360 as 0.
    /// </summary>
    [Theory]
    [InlineData(-90, 270)]
    [InlineData(360, 0)]
    [InlineData(45, 45)]
    public void Angles_are_between_0_and_360(float set, float read) =>
        Assert.Equal(read, new SceneNode("n") { LocalAngle = set }.LocalAngle, 3);

    [Fact]
    public void Nodes_can_be_rotated_towards_a_direction()
    {
        var node = new SceneNode("n");
        node.AlignUpTo(new(1, 1));
        AssertNear(Vector3.Normalize(new(1, 1, 0)), node.Direction(Vector3.UnitY));
    }
}
