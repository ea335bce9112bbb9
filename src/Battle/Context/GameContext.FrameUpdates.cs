namespace Skirmish.Battle;

/// <content>Callbacks that run every frame, sorted by priority.</content>
public partial class GameContext
{
    private FrameUpdateNode? _frameUpdateList;

    /// <summary>Callbacks with the same priority run in the order in which they were added.</summary>
    public void AddFrameUpdate(FrameUpdatePriority priority, Action callback)
    {
        ref var link = ref _frameUpdateList;
        while (link != null && link.Priority <= (int)priority)
            link = ref link.Next;

        var node = ObjectPool<FrameUpdateNode>.DefaultAlloc();
        node.Priority = (int)priority;
        node.Removed = false;
        node.Callback = callback;
        node.Next = link;
        link = node;
    }

    /// <summary>Removes the first registration of the callback. If a frame is running, the callback is skipped in it.</summary>
    public void RemoveFrameUpdate(Action callback)
    {
        for (var node = _frameUpdateList; node != null; node = node.Next)
        {
            if (node.Removed || node.Callback != callback)
                continue;

            node.Removed = true;
            return;
        }
    }

    private void RunFrameUpdates()
    {
        for (var node = _frameUpdateList; node != null; node = node.Next)
        {
            if (!node.Removed)
                node.Callback!();
        }

        UnlinkRemovedUpdates();
    }

    private void UnlinkRemovedUpdates()
    {
        ref var link = ref _frameUpdateList;
        while (link is { } node)
        {
            if (!node.Removed)
            {
                link = ref node.Next;
                continue;
            }

            link = node.Next;
            node.Callback = null;
            ObjectPool<FrameUpdateNode>.DefaultRecycle(node);
        }
    }
}
