namespace Skirmish.Client;

/// <summary>
/// A state that is one screen: opened on entering, destroyed on leaving. If it is an <see cref="IPage"/>, it is opened at what
/// the player was led to. Of a <see cref="PageHost"/> he finds the page that he has left.
/// </summary>
public abstract class HallScreenState<T, TScreen> : HallState<T>
    where T : HallScreenState<T, TScreen>, new()
    where TScreen : UIMenu<TScreen>
{
    /// <summary>What is chosen on the page that is open; 0 for nothing.</summary>
    protected virtual int Item => 0;

    public override object? GetReturnArg(object? arg) =>
        UIMenu<TScreen>.HasInstance && UIMenu<TScreen>.Instance.SceneNode.GetBelow<PageHost>() is { Current: >= 0 } pages
            ? new PageTarget(pages.Current, Item)
            : arg;

    public override void OnEnterState(object? arg) => Open(UIMenu<TScreen>.ShowPopup(), arg);

    // He is here already, and is led to another page. What lies above this one would hide it.
    public override void OnRefreshState(object? arg)
    {
        HallState.ClosePopups();
        Open(UIMenu<TScreen>.ShowPopup(), arg);
    }

    public override void OnLeaveState()
    {
        HallState.ClosePopups();
        UIMenu<TScreen>.DestroyInstance();
    }

    private static void Open(TScreen screen, object? arg)
    {
        if (arg != null && screen is IPage page)
            page.Open(arg);
        else if (arg is PageTarget spot && screen.SceneNode.GetBelow<PageHost>() is { } pages)
            pages.Show(spot.Tab);
    }
}
