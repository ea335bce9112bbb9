namespace Skirmish.Battle;

/// <content>One logical frame after the other.</content>
public partial class GameContext
{
    /// <summary>Raised at the end of every logical frame.</summary>
    public Action? FrameActionCallback;

    private readonly List<GameAction> _actionList = [];
    private FrameUpdateNode? _frameUpdateList;

    /// <summary>Runs the frames that are due for the seconds that passed.</summary>
    public void UpdateLogic(float deltaTime) => FrameSynchr?.Advance(deltaTime, int.MaxValue);

    /// <summary>Callbacks of one priority run in the order in which they were added.</summary>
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

    /// <summary>Ends the first registration of the callback, also for the rest of a frame that is running.</summary>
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

    /// <summary>Starts the action; it is updated each frame until it ends itself.</summary>
    public void AddAction(GameAction action, GameActionParam ga)
    {
        _actionList.Add(action);
        action.Start(this, ga);
    }

    public void AddAction<T>(GameActionParam ga)
        where T : GameAction, new()
    {
        var action = ObjectPool<T>.DefaultAlloc();
        action.Pool = ObjectPool<T>.Default;
        AddAction(action, ga);
    }

    protected virtual void UpdateFrame()
    {
        for (var node = _frameUpdateList; node != null; node = node.Next)
        {
            if (!node.Removed)
                node.Callback!();
        }

        UnlinkRemovedUpdates();
        FinishWhenDue();
        FrameActionCallback.Raise();
    }

    protected virtual void UpdateFramePre()
    {
        PlayerMgr.UpdateFrame();
        FrameSynchr.ExecFrameCommands();
        Map.UpdateFrame();
        FuncSeqMgr.UpdateFrame();
        UpdateActions();
        UpdateCoroutine(FrameSynchr.MsPerFrame);
    }

    protected virtual void UpdateFramePost()
    {
        UpdatePlayerRevive();
        UpdateGame();
        Map.PostUpdateFrame();
        EntityMgr.PostUpdateFrame();
        CollisionMgr.UpdateFrame();
    }

    /// <summary>The mode's own rules.</summary>
    protected virtual void UpdateGame()
    {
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

    /// <summary>Actions that others add meanwhile run in the same frame.</summary>
    protected void UpdateActions()
    {
        for (var i = 0; i < _actionList.Count;)
        {
            var action = _actionList[i];
            if (action.Update())
            {
                i++;
                continue;
            }

            action.Stop();
            _actionList.RemoveAt(i);
            action.Pool?.RecycleObject(action);
        }
    }
}
