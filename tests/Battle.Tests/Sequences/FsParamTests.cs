/*
 * Checks how parameters are kept in numbered slots and how length, offset, direction and position
 * settings are resolved from them. The constructor fills the slots of _param with values that give
 * simple results, and the tests of the settings read from it. Numbers are fixed-point with One =
 * 1,000,000, so a plain 3 and 3 * One are different values.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Entity 0 is at (1, 0) and faces up, and entity 1 is at (4, 4).</summary>
public sealed class FsParamTests : BattleFixture
{
    private const uint EntityId = 900120;
    private const long One = FixedMath.One;

    private readonly FsParam _param = new();

    public FsParamTests()
    {
        Define(EntityId, Com<ComTransform2D>(new ResMetaTransform2D { Height = 2 * One }));
        _param.SetEntity(0, Create(EntityId, One));
        _param.SetEntity(1, Create(EntityId, 4 * One, 4 * One));
        _param.GetEntity(0)!.Transform2D.Angle = FixedMath.PiOver2;
        _param.SetVector(0, new Vector2d(0, -3 * One));
        _param.SetLong(0, 3);
    }

    [Fact]
    public void Unset_slots_return_0_within_the_allocated_length_and_the_default_value_beyond_it()
    {
        var param = new FsParam();
        // Writing slot 5 allocates exactly six slots, so slot 4 reads 0 and slot 6 reads the
        // default 9.
        param.SetLong(5, 7);
        Assert.Equal([0, 7, 9], new[] { 4, 5, 6 }.Select(slot => param.GetLong(slot, 9)));

        // Writing slot 6 doubles the length from 6 to 12, so slot 11 reads 0 and slot 12 the
        // default. A negative slot is skipped on writing and gives the default on reading.
        param.SetLong(6, 8);
        param.SetLong(-1, 8);
        Assert.Equal([8, 0, 9, 9], new[] { 6, 11, 12, -1 }.Select(slot => param.GetLong(slot, 9)));
    }

    [Fact]
    public void A_destroyed_entity_is_returned_as_null()
    {
        _param.GetEntity(1)!.DestroySelf();
        Run(1);
        Assert.Null(_param.GetEntity(1));
    }

    [Theory]
    [InlineData(LengthParamType.None, 0, 0)]
    [InlineData(LengthParamType.FixedDistance, 0, 5_000_000)]
    [InlineData(LengthParamType.SelectedLong, 0, 6)]
    [InlineData(LengthParamType.SelectedIntToFixedNumber, 0, 6_000_000)]
    [InlineData(LengthParamType.SelectedVecLength, 0, 6_000_000)]
    [InlineData(LengthParamType.SelectedEntHeight, 0, 4_000_000)]
    [InlineData(LengthParamType.SelectedEntHeight, 9, 5_000_000)]
    [InlineData(LengthParamType.SelectedLong, 9, 5_000_000)]
    public void A_length_is_read_from_its_source_or_is_the_configured_one(LengthParamType type, int slot, long expected)
    {
        // Scale applies to values from a slot: the long 3 gives 6, or 6 * One if it is converted,
        // and the height 2 gives 4 * One. Len is returned unscaled, also for slot 9, which was
        // never filled.
        var length = new FsLengthParam { Type = type, Scale = 2 * One, Len = 5 * One };
        Assert.Equal(expected, length.GetLength(_param, slot));
    }

    [Theory]
    [InlineData(OffsetParamType.FixedOffset, 5_000_000, 0)]
    [InlineData(OffsetParamType.SelectedVector, 0, -6_000_000)]
    [InlineData(OffsetParamType.SelectedEntityDir, 0, 2_000_000)]
    [InlineData(OffsetParamType.Select1Select2Offset, 6_000_000, 8_000_000)]
    [InlineData(OffsetParamType.Select1Select2OffsetDir, 1_200_000, 1_600_000)]
    [InlineData(OffsetParamType.XOffsetParam, 6, 0)]
    public void An_offset_is_scaled_unless_it_is_fixed(OffsetParamType type, long x, long y)
    {
        // From entity 0 to entity 1 it is (3, 4), doubled (6, 8). As a direction it is (0.6, 0.8),
        // doubled (1.2, 1.6).
        var offset = new FsOffsetParam { Type = type, Mul = 2 * One, Offset = new(5 * One, 0) }.GetOffset(_param);
        Assert.InRange(offset.x, x - 10, x + 10);
        Assert.InRange(offset.y, y - 10, y + 10);
    }

    [Theory]
    [InlineData(DirParamType.None, 0)]
    [InlineData(DirParamType.FixedDir, 1_570_796)]
    [InlineData(DirParamType.SelectedVector, 0)]
    [InlineData(DirParamType.SelectedEntityDir, 3_141_592)]
    [InlineData(DirParamType.Select1Select2Offset, 2_498_091)]
    public void GetDir_and_GetAngle_return_the_same_direction(DirParamType type, long angle)
    {
        // Angle is added to the direction of the source, except for None. The vector (0, -3)
        // points to -90 degrees, and 90 more give 0. For (3, 4) the sum is 0.927295 + 1.570796 =
        // 2.498091.
        var dir = new FsDirParam { Type = type, Angle = FixedMath.PiOver2 };
        var expected = Vector2d.CreateRotation(angle);
        var actual = dir.GetDir(_param);
        Assert.InRange(dir.GetAngle(_param), angle - 5000, angle + 5000);
        Assert.InRange(expected.Distance(actual), 0, 10_000);
    }

    [Fact]
    public void A_position_relative_to_an_entity_requires_that_entity()
    {
        var posParam = new FsPosParam { Type = PosParamType.SelectedEntityPos, Pos = new(0, One) };
        Assert.True(posParam.TryGetPos(_param, 0, out var pos));
        // Pos is added without rotation, although the entity faces up: (1, 0) + (0, 1) = (1, 1).
        Assert.Equal(new Vector2d(One, One), pos);
        Assert.False(posParam.TryGetPos(_param, 7, out _));
        // Where TryGetPos fails, GetPos falls back to Pos alone.
        Assert.Equal(new Vector2d(0, One), posParam.GetPos(_param, 7));
    }
}
