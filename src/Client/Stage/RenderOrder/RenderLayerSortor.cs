// Unreachable: objects of the world are sorted by their depth
namespace Skirmish.Client;

public enum RenderLayerSortItemState
{
    Invalid = 0,
    Added = 1,

    /// <summary>Still in the list until the next update.</summary>
    Removed = 2,
}

/// <summary>
/// Sorts nodes by their vertical position, so that lower ones are drawn in front. All sorted nodes share one list. Each frame runs at
/// most two bubble sort passes, because positions change little between frames. After a jump, sorting takes several frames.
/// </summary>
public sealed class RenderLayerSortor : Component
{
    private static RenderLayerSortor?[] _items = new RenderLayerSortor?[64];
    private static bool _isUpdating;

    /// <summary>Defaults to all active renderers of the node and its children.</summary>
    [Optional] public Renderer[] Renderers = [];

    public static int ItemCnt { get; private set; }

    public RenderLayerSortItemState State { get; private set; }

    /// <summary>Nodes with a lower value are drawn first.</summary>
    public float SortParam { get; private set; }

    public void RefreshSortParam()
    {
        var position = SceneNode.Position;
        SortParam = position.X * -0.001f - position.Y;
    }

    public static void UpdateAllItems()
    {
        DropRemoved();
        if (ItemCnt == 0)
        {
            _isUpdating = false;
            Scheduler.Instance.RemoveTask(UpdateAllItems);
            return;
        }
        if (ItemCnt == 1)
            return;

        var swapped = false;
        for (var i = 0; i < ItemCnt - 1; i++)
            swapped |= Sort(i);
        for (var i = ItemCnt - 2; i >= 0 && swapped; i--)
            Sort(i);
        for (var i = 0; i < ItemCnt; i++)
            _items[i]!.Show(i);
    }

    protected override void OnCreate()
    {
        if (Renderers.Length == 0)
            Renderers = [.. SceneNode.GetAllBelow<Renderer>()];
    }

    protected override void OnEnable()
    {
        if (State == RenderLayerSortItemState.Invalid)
        {
            if (ItemCnt == _items.Length)
                Array.Resize(ref _items, 2 * ItemCnt);
            _items[ItemCnt++] = this;
        }
        State = RenderLayerSortItemState.Added;
        if (_isUpdating)
            return;
        _isUpdating = true;
        Scheduler.Instance.AddFrameTask(UpdateAllItems);
    }

    protected override void OnDisable() => State = RenderLayerSortItemState.Removed;

    private static void DropRemoved()
    {
        var count = 0;
        for (var i = 0; i < ItemCnt; i++)
        {
            var item = _items[i]!;
            if (item.State == RenderLayerSortItemState.Removed)
            {
                item.State = RenderLayerSortItemState.Invalid;
                continue;
            }
            item.RefreshSortParam();
            _items[count++] = item;
        }
        Array.Clear(_items, count, ItemCnt - count);
        ItemCnt = count;
    }

    /// <summary>Returns true if the two entries were swapped.</summary>
    private static bool Sort(int first)
    {
        if (_items[first]!.SortParam <= _items[first + 1]!.SortParam)
            return false;
        (_items[first], _items[first + 1]) = (_items[first + 1], _items[first]);
        return true;
    }

    private void Show(int order)
    {
        foreach (var renderer in Renderers)
        {
            if (renderer)
                renderer.SortingOrder = order;
        }
    }
}
