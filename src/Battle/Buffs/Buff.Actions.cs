namespace Skirmish.Battle;

/// <content>What the buff does: the actions of the main source's level.</content>
public sealed partial class Buff
{
    private bool _isStopping;

    /// <summary>The actions were rebuilt or refreshed.</summary>
    public Action? RefreshCallback;

    public List<BuffAction> ActionList { get; } = new(InitialCapacity.Small);

    /// <summary>The categories of all running actions.</summary>
    public BuffActionFlag ActionFlag { get; private set; }

    /// <summary>Stops the running actions of these categories. False when that left none running.</summary>
    public bool StopActions(BuffActionFlag flag)
    {
        var anyStopped = false;
        var anyLeft = false;
        for (var i = 0; i < ActionList.Count; i++)
        {
            var action = ActionList[i];
            if (!action.IsActive)
                continue;

            if ((action.Flag & flag) == 0)
            {
                anyLeft = true;
                continue;
            }

            action.IsActive = false;
            anyStopped = true;
        }

        if (anyStopped)
            RefreshFlag();

        return anyLeft || !anyStopped;
    }

    /// <summary>Builds the actions of a new main source. False when it is that already and nothing forces it.</summary>
    private bool SetSource(BuffSourceInfo? source, bool force)
    {
        if (source == _mainSource && !force)
            return false;

        _mainSource = source;

        // What the actions do at their end may change the source again, or end the buff: the last word counts.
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

    // Starts stopped actions again, also those of categories that are forbidden at present.
    private void RefreshActions()
    {
        if (_isStopping)
            return;

        for (var i = 0; i < ActionList.Count; i++)
        {
            // Started again, an action may end its own buff.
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
