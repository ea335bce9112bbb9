namespace Skirmish.Battle;

/// <content>The running actions. They belong to the level of the main source.</content>
public sealed partial class Buff
{
    private bool _isStopping;

    /// <summary>Raised when the actions were rebuilt or refreshed.</summary>
    public Action? RefreshCallback;

    public List<BuffAction> ActionList { get; } = new(InitialCapacity.Small);

    /// <summary>The combined flags of all running actions.</summary>
    public BuffActionFlag ActionFlag { get; private set; }

    /// <summary>Stops the running actions with one of these flags. Returns false if this has stopped the last running action.</summary>
    public bool StopActions(BuffActionFlag flag)
    {
        var anyStopped = false;
        var anyRunning = false;
        for (var i = 0; i < ActionList.Count; i++)
        {
            var action = ActionList[i];
            if (!action.IsActive)
                continue;

            if ((action.Flag & flag) == 0)
            {
                anyRunning = true;
                continue;
            }

            action.IsActive = false;
            anyStopped = true;
        }

        if (anyStopped)
            RefreshFlag();

        return anyRunning || !anyStopped;
    }

    /// <summary>
    /// Rebuilds the actions for a new main source. Returns false if the source is unchanged and <paramref name="force"/> is false.
    /// </summary>
    private bool SetSource(BuffSourceInfo? source, bool force)
    {
        if (source == _mainSource && !force)
            return false;

        _mainSource = source;

        // Stopping an action may change the source again or end the buff. The outer call then uses the latest source.
        if (_isStopping)
            return true;

        _isStopping = true;
        ClearActions();
        _isStopping = false;
        if (_mainSource != null)
        {
            _latestSource = _mainSource.Entity;
            BuildActions(_mainSource.LvlRes);
        }

        RefreshFlag();
        RefreshCallback.Raise();
        return true;
    }

    private void ClearActions()
    {
        for (var i = 0; i < ActionList.Count; i++)
            ActionList[i].IsActive = false;

        for (var i = 0; i < ActionList.Count; i++)
        {
            ActionList[i].Uninitialize();
            BuffActionMgr.Recycle(ActionList[i]);
        }

        ActionList.Clear();
    }

    private void BuildActions(BuffLevelInfo level)
    {
        foreach (var res in level.Res)
        {
            if (BuffActionMgr.Alloc(res.Type) is not { } action)
                continue;

            ActionList.Add(action);
            action.Initialize(this, res);
        }

        for (var i = 0; i < ActionList.Count; i++)
        {
            if ((ActionList[i].Flag & Owner!.Buff.ForbidActionFlag) == 0)
                ActionList[i].IsActive = true;
        }
    }

    // Also restarts stopped actions, even those whose flags are forbidden at the moment.
    private void RefreshActions()
    {
        if (_isStopping)
            return;

        for (var i = 0; i < ActionList.Count; i++)
        {
            // A restarted action may end its own buff.
            var action = ActionList[i];
            action.IsActive = true;
            action.OnRefresh();
        }

        RefreshFlag();
        RefreshCallback.Raise();
    }

    private void RefreshFlag()
    {
        ActionFlag = 0;
        foreach (var action in ActionList)
        {
            if (action.IsActive)
                ActionFlag |= action.Flag;
        }
    }
}
