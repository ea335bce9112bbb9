/*
 * Checks components that write to an entity's position or attributes over time. The recorders
 * store a value per frame of 40 ms, and RevertAttr goes back by a time in milliseconds;
 * ComAttrCurve changes an attribute as frames pass. The tests therefore depend on the exact number
 * of frames they run before they read a value.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Recorded positions and attributes that can be restored, and attributes that follow a curve.</summary>
public sealed class RecorderTests : BattleFixture
{
    private const long One = FixedMath.One;
    private const uint EntityId = 900130;

    [Theory]
    [InlineData(39, 5)]
    [InlineData(40, 5)]
    [InlineData(80, 4)]
    [InlineData(160, 2)]
    [InlineData(9999, 2)]
    public void A_position_can_be_restored_as_far_back_as_it_is_recorded(int ms, long x)
    {
        var entity = Walk(new ResTransformRecorder { TimeMs = 160 }, out var recorder);
        recorder.RevertAttr(ms);
        Assert.Equal(x * One, entity.Transform2D.Pos.x);
    }

    [Fact]
    public void A_revival_clears_the_recorded_positions()
    {
        var entity = Walk(new ResTransformRecorder(), out var recorder);
        entity.Unit!.Revive(One);
        // A record left from the walk would take the entity back to a smaller x.
        recorder.RevertAttr(1000);
        Assert.Equal(5 * One, entity.Transform2D.Pos.x);
    }

    [Fact]
    public void The_health_of_an_owner_can_be_restored()
    {
        Define(EntityId, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 100 * One }));
        // With Parent set, the recorder follows the health of the entity's owner, not its own.
        var record = new ResAttrRecorder { Parent = true, AttrTypes = [AttrType.Hp] };
        Define(EntityId + 1, Com<ComTransform2D>(), Com<ComAttrRecorder>(record));
        var owner = Create(EntityId);
        var recorderEntity = Context.EntityMgr.CreateEntity(new() { ResId = EntityId + 1, Owner = owner })!;
        var recorder = recorderEntity.GetComponent<ComAttrRecorder>()!;
        Run(2);
        owner.Unit!.ReduceHp(30 * One, true, null);
        Run(2);
        // The last two records, 80 ms, were made after the damage and hold 70; the third, at 120
        // ms, still holds 100.
        recorder.RevertAttr(80);
        Assert.Equal(70 * One, owner.Unit.HpAttr.Value);
        recorder.RevertAttr(120);
        Assert.Equal(100 * One, owner.Unit.HpAttr.Value);
    }

    [Fact]
    public void An_attribute_follows_its_curve_and_keeps_the_final_value()
    {
        var curve = LinearCurve(One, 2 * One);
        Define(EntityId, Com<ComTransform2D>(), Com<ComAttrCurve>(new ResAttrCurve
        {
            Curves = [new() { AttrType = AttrType.ViewDistance, AttrParam = AttrParam.Add1, TimeMs = 80, Curve = curve }],
        }));
        var entity = Create(EntityId);
        // The start already contains the curve's first value, One. After 40 of 80 ms the curve is
        // at 1.5, a change of 500_000, and from 80 ms on it stays at 2.
        var start = entity.Attr.GetAttrValue(AttrType.ViewDistance);
        // The query is lazy: the frames run when ToArray is called below, after the start value
        // was read.
        var changes = Enumerable.Range(0, 4).Select(_ =>
        {
            Run(1);
            return entity.Attr.GetAttrValue(AttrType.ViewDistance) - start;
        });
        Assert.Equal([500_000, One, One, One], changes.ToArray());
    }

    /// <summary>Moves an entity to x = 1, 2, 3, 4 and 5, for one frame each.</summary>
    private Entity Walk(ResTransformRecorder meta, out ComTransformRecorder recorder)
    {
        Define(EntityId, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(), Com<ComTransformRecorder>(meta));
        var entity = Create(EntityId);
        for (var x = 1; x <= 5; x++)
        {
            entity.Transform2D.Pos = new Vector2d(x * One, 0);
            Run(1);
        }

        recorder = entity.GetComponent<ComTransformRecorder>()!;
        return entity;
    }
}
