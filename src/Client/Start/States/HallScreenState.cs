namespace Skirmish.Client;

/// <summary>
/// A state that shows one screen: opened on entering, destroyed on leaving. If the screen is an <see cref="IPage"/>, it opens the item that
/// was passed as the argument. If it has a <see cref="PageHost"/>, going back to it opens the same tab again.
/// </summary>
public abstract class HallScreenState<T, TScreen> : HallState<T>
    where T : HallScreenState<T, TScreen>, new()
    where TScreen : UIMenu<TScreen>
{
    /// <summary>The selected item on the open page. 0 for none.</summary>
    protected virtual int Item => 0;

    public override object? GetReturnArg(object? arg) =>
        UIMenu<TScreen>.HasInstance && UIMenu<TScreen>.Instance.SceneNode.GetBelow<PageHost>() is { Current: >= 0 } pages
            ? new PageTarget(pages.Current, Item)
            : arg;

    public override void OnEnterState(object? arg) => Open(UIMenu<TScreen>.ShowPopup(), arg);

    // The screen is already open, and shall show something else. Popups would hide that.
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
        else if (arg is PageTarget target && screen.SceneNode.GetBelow<PageHost>() is { } pages)
            pages.Show(target.Tab);
    }
}
