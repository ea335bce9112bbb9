/*
 * Checks how ComChildEntity keeps child entities in line with their parent. The constructor
 * defines both resources and creates the parent, which brings its children with it. The tests then
 * change the parent and read the children at once, without running a frame, so the changes must
 * pass through immediately. Only destruction is given frames to finish.
 */
namespace Skirmish.Battle.Tests;

public sealed class ChildEntityTests : BattleFixture
{
    private const uint Parent = 900331;
    private const uint Child = 900332;
    private const long One = FixedMath.One;

    private readonly Entity _parent;
    private readonly ComChildEntity _children;

    /// <summary>A parent at (5, 5) that faces up and has a scale of 2, and a child entity one unit in front of it.</summary>
    public ChildEntityTests()
    {
        var head = new ResChildEntityItem
        {
            ResId = Child, Offset = Vector2d.Right, Height = One, Rot = One, CtrlScale = true, CtrlRot = true,
        };
        Define(Child, Com<ComTransform2D>());
        // The second item has no offset and does not enable the control of scale or angle. The
        // third names a resource that is not defined here, so creating the parent must tolerate
        // it.
        Define(Parent, Com<ComTransform2D>(), Com<ComChildEntity>(new ResChildEntity
        {
            Items = [head, new() { ResId = Child, CtrlPos = false }, new() { ResId = 900339 }],
        }));
        _parent = Context.EntityMgr.CreateEntity(new()
        {
            ResId = Parent, Pos = new(5 * One, 5 * One), Angle = FixedMath.PiOver2, Scale = 2 * One,
        })!;
        _children = _parent.GetComponent<ComChildEntity>()!;
    }

    private Entity Head => _children.Entityies[0]!;

    [Fact]
    public void Child_entities_follow_the_position_the_angle_and_the_scale_of_their_parent()
    {
        // The offset (1, 0) is doubled by the scale and turned by 90 degrees to (0, 2), which
        // gives (5, 7). The angle is the parent's plus Rot.
        AssertHead(5, 7, 2, FixedMath.PiOver2 + One);

        _parent.Transform2D.Pos = new(8 * One, 8 * One);
        AssertHead(8, 10, 2, FixedMath.PiOver2 + One);
        // CtrlPos is false for this child, and it is still expected exactly at the parent's
        // position.
        Assert.Equal(_parent.Transform2D.Pos, _children.Entityies[1]!.Transform2D.Pos);

        _parent.Transform2D.Angle = 0;
        AssertHead(10, 8, 2, One);

        _parent.Attr.ChangeAttr(AttrType.Scale, AttrParam.Mul1, One / 2, null, false);
        AssertHead(9, 8, 1, One);
        Assert.Equal(One, _children.Entityies[1]!.Transform2D.Scale);
    }

    [Fact]
    public void Child_entities_are_enabled_and_destroyed_with_their_parent()
    {
        var (head, other) = (Head, _children.Entityies[1]!);
        Assert.True(head.Enabled);
        _parent.Enabled = false;
        Assert.False(head.Enabled);

        // One child disappears before the parent does, so the parent's own destruction must cope
        // with a child that is already gone.
        Context.EntityMgr.DestroyEntity(other);
        Run(1);
        _parent.Enabled = true;
        _parent.DestroySelf();
        Run(2);
        Assert.Empty(Context.EntityMgr.EntityList);
    }

    private void AssertHead(long x, long y, long scale, long angle)
    {
        var transform = Head.Transform2D;
        Assert.InRange(transform.Pos.Distance(new Vector2d(x * One, y * One)), 0, One / 100);
        Assert.InRange(transform.Scale, scale * One - 100, scale * One + 100);
        // Height is one unit, so the scaled height equals the scale.
        Assert.InRange(transform.HeightPos, scale * One - 100, scale * One + 100);
        Assert.Equal(angle, transform.Angle);
    }
}
