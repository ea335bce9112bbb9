using System.Collections;

namespace Skirmish.Screens;

/// <summary>
/// Stacks popups: each is drawn over those that opened before it. It also keeps the line in which everything waits that opens or
/// moves by itself, so that one is seen after the other.
/// </summary>
[AutoCreateSingleton]
public sealed class UIPopupManager : MonoSingleton<UIPopupManager>
{
    private const int FirstOrder = 1000;

    private readonly Queue<Action> _queuedActions = new();
    private readonly List<Routine> _shows = [];

    /// <summary>The topmost is the last.</summary>
    public List<IUIMenu> PopupList { get; } = [];

    /// <summary>Something is open, moves, or waits for its turn.</summary>
    public bool HasPopup => IsBusy || _queuedActions.Count > 0;

    private bool IsBusy => PopupList.Count > 0 || _shows.Exists(show => !show.Done);

    /// <summary>
    /// Whose keys are these? The screen's own, as long as nothing lies above it. Whoever listens to the keyboard by himself asks here.
    /// </summary>
    public static bool IsScreenFree => Instance.PopupList.Count == 0 && !UIScreenLock.HasInstance;

    /// <summary>What Escape does first, wherever the player is. False when nothing is open.</summary>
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

        // It still has its old number, the lowest of those from here on, so the new ones stay above the popups below.
        var order = OrderAbove();
        foreach (var popup in PopupList.Skip(at))
            order = Number(popup, order);
    }

    /// <summary>Runs the action once no popup is open, at once if none is.</summary>
    public void WaitAllPopupClose(Action action)
    {
        _queuedActions.Enqueue(action);
        Drain();
    }

    /// <summary>The same for what moves on a screen. Whoever comes next waits until it is over, or its screen gone.</summary>
    public void WaitAllPopupClose(Component screen, IEnumerator show) => WaitAllPopupClose(() => Hold(screen.StartRoutine(show)));

    /// <summary>A routine that ends when nobody is before it. Whoever has his place in the line by then goes first.</summary>
    public IEnumerator WaitAllPopupClose()
    {
        while (HasPopup)
            yield return null;
    }

    /// <summary>Everybody in the line also waits for this, which moves already; null for nothing.</summary>
    public void Hold(Routine? show)
    {
        _shows.RemoveAll(old => old.Done);
        if (show != null)
            _shows.Add(show);
    }

    public void ClearActions() => _queuedActions.Clear();

    protected override void OnUpdate() => Drain();

    // An action may open the next popup, and then the others go on waiting.
    private void Drain()
    {
        while (!IsBusy && _queuedActions.TryDequeue(out var action))
            action();
    }

    /// <summary>The first number above the topmost canvas. Places without a canvas have used up numbers too.</summary>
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

    /// <summary>Answers the next number.</summary>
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
