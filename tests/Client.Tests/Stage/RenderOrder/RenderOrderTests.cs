/*
 * Checks the sorting orders that decide what is drawn on top: of stones by position, of materials
 * by group, and of models by their canvas. The sorters are kept in a list shared by all of them
 * and get their orders as frames pass, so the stone test disables its items at the end.
 */
namespace Skirmish.Client.Tests.RenderOrder;

public sealed class RenderOrderTests : SceneTest
{
    private static RenderLayerSortor CreateStone(float x, float y)
    {
        var node = new SceneNode("Stone") { LocalPosition = new(x, y, 0) };
        node.Add<SpriteRenderer>();
        return node.Add<RenderLayerSortor>();
    }

    private static int[] Orders(params RenderLayerSortor[] items) => [.. items.Select(item => item.Renderers[0].SortingOrder)];

    [Fact]
    public void Lower_objects_are_drawn_later_and_then_those_further_left()
    {
        RenderLayerSortor low = CreateStone(0, 2), high = CreateStone(0, 5), right = CreateStone(3, 2);
        Frames(2);
        // The stone at y = 5 comes first with 0. Of the two at y = 2, the one at x = 3 gets 1 and
        // the one at x = 0 gets 2.
        Assert.Equal([2, 0, 1], Orders(low, high, right));

        // Disabled and enabled again within one frame: it keeps its place, and is in the list only once.
        high.Enabled = false;
        high.Enabled = true;
        Frames(1);
        Assert.Equal((3, 0), (RenderLayerSortor.ItemCnt, Orders(high)[0]));

        foreach (var item in new[] { low, high, right })
            item.Enabled = false;
        // Disabled items leave the list only once a frame has passed.
        Frames(1);
        Assert.Equal(0, RenderLayerSortor.ItemCnt);
    }

    /// <summary>
    /// The order is the group times 1000 plus a running number from 1: in group 7, item 11 gets
    /// 7001 and item 12 gets 7002. Asking for 11 again returns 7001, and group 8 starts anew at
    /// 8001.
    /// </summary>
    [Fact]
    public void New_materials_are_sorted_behind_existing_ones() =>
        Assert.Equal([7001, 7002, 7001, 8001], new[] { (11, 7), (12, 7), (11, 7), (12, 8) }
            .Select(item => RenderBatchOrder.GetOrder(item.Item1, "BatchFront", item.Item2)));

    [Fact]
    public void Models_in_the_user_interface_are_drawn_above_their_canvas()
    {
        var canvas = new SceneNode("Screen").Add<Canvas>();
        (canvas.SortingLayerName, canvas.Order) = ("Screen", 12);
        var node = new SceneNode("Model");
        var sprite = node.Add<SpriteRenderer>();
        var offset = node.Add<RenderDepthOffset>();
        (offset.AttachCanvas, offset.SortingOrderOffset) = (canvas, 1);
        offset.Refresh();
        // The canvas order of 12 plus the offset of 1.
        Assert.Equal(("Screen", 13), (sprite.SortingLayerName, sprite.SortingOrder));
    }
}
