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
    private readonly List<Routine> _shows = [];

    /// <summary>The topmost popup is the last element.</summary>
    public List<IUIMenu> PopupList { get; } = [];

    /// <summary>True if a popup is open, an animation is running, or something is queued.</summary>
    public bool HasPopup => IsBusy || _queuedActions.Count > 0;

    private bool IsBusy => PopupList.Count > 0 || _shows.Exists(show => !show.Done);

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
        Number(menu, OrderAbove());
        PopupList.Add(menu);
    }

    public void RemovePopup(IUIMenu menu) => PopupList.Remove(menu);

    public void PushToFront(IUIMenu menu)
    {
        var at = PopupList.LastIndexOf(menu);
        if (at < 0 || at == PopupList.Count - 1)
            return;

        PopupList.RemoveAt(at);
        PopupList.Add(menu);

        // Its sorting order is the lowest of the reordered popups. They continue from there, so they stay above the popups below.
        var order = OrderAbove();
        foreach (var popup in PopupList.Skip(at))
            order = Number(popup, order);
    }

    /// <summary>Runs the action as soon as no popup is open.</summary>
    public void WaitAllPopupClose(Action action)
    {
        _queuedActions.Enqueue(action);
        Drain();
    }

    /// <summary>
    /// Starts a routine as soon as no popup is open. Later actions in the queue wait until it has ended or its screen was
    /// destroyed.
    /// </summary>
    public void WaitAllPopupClose(Component screen, IEnumerator show) => WaitAllPopupClose(() => Hold(screen.StartRoutine(show)));

    /// <summary>A routine that waits until no popup is open and the queue is empty.</summary>
    public IEnumerator WaitAllPopupClose()
    {
        while (HasPopup)
            yield return null;
    }

    /// <summary>Makes the queue wait for a routine that is already running. Ignores null.</summary>
    public void Hold(Routine? show)
    {
        _shows.RemoveAll(old => old.Done);
        if (show != null)
            _shows.Add(show);
    }

    public void ClearActions() => _queuedActions.Clear();

    protected override void OnUpdate() => Drain();

    // Checked for each action, because it may open a popup that the others have to wait for.
    private void Drain()
    {
        while (!IsBusy && _queuedActions.TryDequeue(out var action))
            action();
    }

    /// <summary>
    /// The next free sorting order above all popups. Missing canvases count too, because their numbers were skipped.
    /// </summary>
    private int OrderAbove()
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
    private static int Number(IUIMenu menu, int order)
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
