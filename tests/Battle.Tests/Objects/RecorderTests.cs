namespace Skirmish.Battle.Tests;

/// <summary>Things that are put back to how they were, and attributes that change with time.</summary>
public sealed class RecorderTests : BattleFixture
{
    private const long One = FixedMath.One;
    private const uint Kind = 900130;

    [Theory]
    [InlineData(39, 5)]
    [InlineData(40, 5)]
    [InlineData(80, 4)]
    [InlineData(160, 2)]
    [InlineData(9999, 2)]
    public void An_entity_goes_back_as_far_as_it_is_remembered(int ms, long x)
    {
        var entity = Walk(new ResTransformRecorder { TimeMs = 160 }, out var recorder);
        recorder.RevertAttr(ms);
        Assert.Equal(x * One, entity.Transform2D.Pos.x);
    }

    [Fact]
    public void Who_revives_has_no_past()
    {
        var entity = Walk(new ResTransformRecorder(), out var recorder);
        entity.Unit!.Revive(One);
        recorder.RevertAttr(1000);
        Assert.Equal(5 * One, entity.Transform2D.Pos.x);
    }

    [Fact]
    public void An_owner_gets_its_hit_points_back()
    {
        Define(Kind, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 100 * One }));
        var record = new ResAttrRecorder { Parent = true, AttrTypes = [AttrType.Hp] };
        Define(Kind + 1, Com<ComTransform2D>(), Com<ComAttrRecorder>(record));
        var owner = Create(Kind);
        var memory = Context.EntityMgr.CreateEntity(new() { ResId = Kind + 1, Owner = owner })!;
        var recorder = memory.GetComponent<ComAttrRecorder>()!;
        Run(2);
        owner.Unit!.ReduceHp(30 * One, true, null);
        Run(2);
        recorder.RevertAttr(80);
        Assert.Equal(70 * One, owner.Unit.HpAttr.Value);
        recorder.RevertAttr(120);
        Assert.Equal(100 * One, owner.Unit.HpAttr.Value);
    }

    [Fact]
    public void An_attribute_follows_its_curve_from_its_creation_to_the_end_of_it()
    {
        var curve = Line(One, 2 * One);
        Define(Kind, Com<ComTransform2D>(), Com<ComAttrCurve>(new ResAttrCurve
        {
            Curves = [new() { AttrType = AttrType.ViewDistance, AttrParam = AttrParam.Add1, TimeMs = 80, Curve = curve }],
        }));
        var entity = Create(Kind);
        var start = entity.Attr.GetAttrValue(AttrType.ViewDistance);
        var grown = Enumerable.Range(0, 4).Select(_ =>
        {
            Run(1);
            return entity.Attr.GetAttrValue(AttrType.ViewDistance) - start;
        });
        Assert.Equal([500_000, One, One, One], grown.ToArray());
    }

    /// <summary>Stands on 1, 2, 3, 4 and 5 for a frame each.</summary>
    private Entity Walk(ResTransformRecorder meta, out ComTransformRecorder recorder)
    {
        Define(Kind, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(), Com<ComTransformRecorder>(meta));
        var entity = Create(Kind);
        for (var x = 1; x <= 5; x++)
        {
            entity.Transform2D.Pos = new Vector2d(x * One, 0);
            Run(1);
        }

        recorder = entity.GetComponent<ComTransformRecorder>()!;
        return entity;
    }
}
