namespace Skirmish.Battle.Tests;

public sealed class ChildEntityTests : BattleFixture
{
    private const uint Parent = 900331;
    private const uint Part = 900332;
    private const long One = FixedMath.One;

    private readonly Entity _parent;
    private readonly ComChildEntity _parts;

    /// <summary>A parent at (5, 5) that looks up and is twice its size, and a part one unit before it.</summary>
    public ChildEntityTests()
    {
        var head = new ResChildEntityItem
        {
            ResId = Part, Offset = Vector2d.Right, Height = One, Rot = One, CtrlScale = true, CtrlRot = true,
        };
        Define(Part, Com<ComTransform2D>());
        Define(Parent, Com<ComTransform2D>(), Com<ComChildEntity>(new ResChildEntity
        {
            Items = [head, new() { ResId = Part, CtrlPos = false }, new() { ResId = 900339 }],
        }));
        _parent = Context.EntityMgr.CreateEntity(new()
        {
            ResId = Parent, Pos = new(5 * One, 5 * One), Angle = FixedMath.PiOver2, Scale = 2 * One,
        })!;
        _parts = _parent.GetComponent<ComChildEntity>()!;
    }

    private Entity Head => _parts.Entityies[0]!;

    [Fact]
    public void Parts_keep_their_places_however_the_whole_moves()
    {
        AssertHead(5, 7, 2, FixedMath.PiOver2 + One);

        _parent.Transform2D.Pos = new(8 * One, 8 * One);
        AssertHead(8, 10, 2, FixedMath.PiOver2 + One);
        Assert.Equal(_parent.Transform2D.Pos, _parts.Entityies[1]!.Transform2D.Pos);

        _parent.Transform2D.Angle = 0;
        AssertHead(10, 8, 2, One);

        _parent.Attr.ChangeAttr(AttrType.Scale, AttrParam.Mul1, One / 2, null, false);
        AssertHead(9, 8, 1, One);
        Assert.Equal(One, _parts.Entityies[1]!.Transform2D.Scale);
    }

    [Fact]
    public void Parts_come_and_go_with_the_whole()
    {
        var (head, other) = (Head, _parts.Entityies[1]!);
        Assert.True(head.Enabled);
        _parent.Enabled = false;
        Assert.False(head.Enabled);

        Context.EntityMgr.DestroyEntity(other);
        Run(1);
        _parent.Enabled = true;
        _parent.DestroySelf();
        Run(2);
        Assert.Empty(Context.EntityMgr.EntityList);
    }

    private void AssertHead(long x, long y, long scale, long angle)
    {
        var place = Head.Transform2D;
        Assert.InRange(place.Pos.Distance(new Vector2d(x * One, y * One)), 0, One / 100);
        Assert.InRange(place.Scale, scale * One - 100, scale * One + 100);
        Assert.InRange(place.HeightPos, scale * One - 100, scale * One + 100);
        Assert.Equal(angle, place.Angle);
    }
}
