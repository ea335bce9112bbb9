using System.Collections;

namespace Skirmish.Screens;

/// <summary>
/// Manages the stack of popups: newer ones are drawn above older ones. It also has a queue for popups and animations that start
/// automatically, so that they are shown one after the other.
/// </summary>
[AutoCreateSingleton]
public sealed class UIPopupManager : MonoSingleton<UIPopupManager>
{
    private const int FirstOrder = 1000;

    private readonly Queue<Action> _queuedActions = new();
    private readonly List<Routine> _routines = [];

    /// <summary>The topmost popup is the last element.</summary>
    public List<IUIMenu> PopupList { get; } = [];

    /// <summary>True if a popup is open, an animation is running, or something is queued.</summary>
    public bool HasPopup => IsBusy || _queuedActions.Count > 0;

    private bool IsBusy => PopupList.Count > 0 || _routines.Exists(routine => !routine.Done);

    /// <summary>
    /// True if nothing covers the screen, so that it may handle keyboard input. Must be checked by all code that reads the keyboard
    /// directly.
    /// </summary>
    public static bool IsScreenFree => Instance.PopupList.Count == 0 && !UIScreenLock.HasInstance;

    /// <summary>Closes the topmost popup, for the Escape key. Returns false if there is none.</summary>
    public static bool CloseTopmost()
    {
        if (Instance.PopupList is not [.., var last])
            return false;
        last.Close();
        return true;
    }

    public void AddPopup(IUIMenu menu)
    {
        AssignOrders(menu, NextOrder());
        PopupList.Add(menu);
    }

    public void RemovePopup(IUIMenu menu) => PopupList.Remove(menu);

    public void PushToFront(IUIMenu menu)
    {
        var index = PopupList.LastIndexOf(menu);
        if (index < 0 || index == PopupList.Count - 1)
            return;

        PopupList.RemoveAt(index);
        PopupList.Add(menu);

        // The moved popup still has the lowest order of the reordered ones. Continuing from there keeps them above all others.
        var order = NextOrder();
        foreach (var popup in PopupList.Skip(index))
            order = AssignOrders(popup, order);
    }

    /// <summary>Runs the action as soon as no popup is open.</summary>
    public void WaitAllPopupClose(Action action)
    {
        _queuedActions.Enqueue(action);
        RunQueue();
    }

    /// <summary>
    /// Starts a routine as soon as no popup is open. Later actions in the queue wait until it has ended or its screen was
    /// destroyed.
    /// </summary>
    public void WaitAllPopupClose(Component screen, IEnumerator routine) => WaitAllPopupClose(() => Hold(screen.StartRoutine(routine)));

    /// <summary>A routine that waits until no popup is open and the queue is empty.</summary>
    public IEnumerator WaitAllPopupClose()
    {
        while (HasPopup)
            yield return null;
    }

    /// <summary>Makes the queue wait for a routine that is already running. Ignores null.</summary>
    public void Hold(Routine? routine)
    {
        _routines.RemoveAll(r => r.Done);
        if (routine != null)
            _routines.Add(routine);
    }

    public void ClearActions() => _queuedActions.Clear();

    protected override void OnUpdate() => RunQueue();

    // Checked for each action, because it may open a popup that the others have to wait for.
    private void RunQueue()
    {
        while (!IsBusy && _queuedActions.TryDequeue(out var action))
            action();
    }

    /// <summary>
    /// The next free sorting order above all popups. Missing canvases count too, because their numbers were skipped.
    /// </summary>
    private int NextOrder()
    {
        var empty = 0;
        for (var i = PopupList.Count - 1; i >= 0; i--)
        {
            var canvases = PopupList[i].CanvasList;
            for (var k = canvases.Length - 1; k >= 0; k--)
            {
                if (canvases[k])
                    return canvases[k].Order + 1 + empty;
                empty++;
            }
        }
        return FirstOrder;
    }

    /// <summary>Returns the next free sorting order.</summary>
    private static int AssignOrders(IUIMenu menu, int order)
    {
        foreach (var canvas in menu.CanvasList)
        {
            if (canvas)
                canvas.Order = order;
            order++;
        }
        return order;
    }
}
