/*
 * Checks clips that compute a result from the map, the slots or an entity and store it in Param.
 * They do their work during Play, so the results are read without running a frame. Vectors and
 * longs have separate slots, so one index can hold a position and a number at the same time.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The map has 30 by 20 cells. Results are stored in the slots from 4 on.</summary>
public sealed class MapClipTests : ClipFixture
{
    private const FsParamIndex Store = FsParamIndex.Param4;
    private const int Slot = (int)Store;

    // Two columns in one row, with a margin of one cell. The positions are in tenths.
    [Theory]
    [InlineData(DivideStoreOrder.RightUp, 80, 220)]
    [InlineData(DivideStoreOrder.LeftDown, 220, 80)]
    [InlineData(DivideStoreOrder.UpRight, 80, 220)]
    [InlineData(DivideStoreOrder.DownLeft, 220, 80)]
    public void FcDivideMapArea_stores_the_areas_in_the_given_order(DivideStoreOrder order, long first, long second)
    {
        // The margin leaves x from 1 to 29, so each column is 14 wide, with centres at 1 + 7 = 8
        // and 15 + 7 = 22. The centre in y is 10. With one row, only Left or Right in the order
        // matters.
        Play(Clip<FcDivideMapArea>(new FcDivideMapAreaMeta { HCnt = Number(2), EdgeOffset = One, Order = order, StoreIdx = Store }));
        Assert.Equal((Tenths(first, 100), Tenths(second, 100)), (Param.GetVector(Slot), Param.GetVector(Slot + 1)));
    }

    [Fact]
    public void Every_order_uses_each_index_once()
    {
        // The loop relies on Random being declared after the fixed orders. Sorting the six indices
        // of a 2 by 3 grid reveals a gap or a duplicate.
        for (var order = DivideStoreOrder.RightUp; order < DivideStoreOrder.Random; order++)
        {
            var indices = from row in Enumerable.Range(0, 3) from column in Enumerable.Range(0, 2) select order.GetIndex(column, row, 2, 3);
            Assert.Equal([0, 1, 2, 3, 4, 5], indices.Order());
        }
    }

    [Fact]
    public void FcRandomGetMapEdgePos_keeps_a_minimum_distance_between_its_positions()
    {
        Play(Clip<FcRandomGetMapEdgePos>(new FcRandomGetMapEdgePosMeta
        {
            Dir = DirectionMask.Right, Offset = 2, Space = 4, Cnt = Number(9), StoreIdx = Store, NumIdx = Store,
        }));
        // Nine positions are requested, but four empty cells between neighbours make a step of
        // five, and 20 cells hold 20 / 5 = 4. The clip stores the number that it really placed.
        Assert.Equal(4, Param.GetLong(Slot));
        var positions = Enumerable.Range(Slot, 4).Select(slot => Param.GetVector(slot)).ToList();
        // The last column is 29. Offset 2 leads to column 27, whose centre is 27.5.
        Assert.All(positions, pos => Assert.Equal(27 * One + One / 2, pos.x));
        Assert.All(positions.Zip(positions.Skip(1)), pair => Assert.True(pair.Second.y - pair.First.y >= 5 * One));
        Assert.True(positions[^1].y < 20 * One);

        Play(Clip<FcRandomGetMapEdgePos>(new FcRandomGetMapEdgePosMeta { Dir = DirectionMask.All, NumIdx = Store }));
        // Cnt is unset here, and the stored 0 must replace the 4 from before.
        Assert.Equal(0, Param.GetLong(Slot));
    }

    [Fact]
    public void FcFindNearestGround_can_be_limited_to_a_circle()
    {
        var circle = new FcFindNearestGroundMeta
        {
            Pos = At(2, 2), ValidCenter = At(10, 10), ValidRadius = Length(2 * One), StoreIndex = Store,
        };
        Play(Clip<FcFindNearestGround>(circle));
        // The nearest point of the circle is 2 away from its centre. One unit of tolerance on both
        // sides allows for the cells.
        Assert.InRange(Param.GetVector(Slot).Distance(new(10 * One, 10 * One)), One, 3 * One);

        // An empty centre lifts the limit, although ValidRadius stays set. The start (2, 2) is
        // ground itself and is returned unchanged.
        circle.ValidCenter = new();
        Play(Clip<FcFindNearestGround>(circle));
        Assert.Equal(new Vector2d(2 * One, 2 * One), Param.GetVector(Slot));
    }

    [Fact]
    public void FcParamDisorder_shuffles_the_slots_and_keeps_all_values()
    {
        for (var i = 0; i < 8; i++)
            Param.SetLong(Slot + i, i);

        Play(Clip<FcParamDisorder>(new FcParamDisorderMeta { StartIdx = Store, Cnt = Number(8) }));
        var shuffled = Enumerable.Range(Slot, 8).Select(slot => Param.GetLong(slot)).ToList();
        Assert.NotEqual(shuffled.Order(), shuffled);
        Assert.Equal(Enumerable.Range(0, 8).Select(i => (long)i), shuffled.Order());
    }

    [Fact]
    public void Clips_store_the_size_of_the_map_and_attributes_of_entities()
    {
        Play(Clip<FcGetMapSize>(new FcGetMapSizeMeta { FWidthIdx = Store, IHeightIdx = FsParamIndex.Param5 }));
        // The width is stored as a fixed-point number, the height as a plain integer.
        Assert.Equal((30 * One, 20L), (Param.GetLong(Slot), Param.GetLong(5)));

        Play(Clip<FcGetAttrVal>(new FcGetAttrValMeta { Attr = AttrType.MaxHp, StoreIdx = Store }));
        Assert.Equal(100 * One, Param.GetLong(Slot));
    }

    private static Vector2d Tenths(long x, long y) => new(x * One / 10, y * One / 10);
    private static FsPosParam At(int x, int y) => new() { Type = PosParamType.FixedPos, Pos = new(x * One, y * One) };
}
