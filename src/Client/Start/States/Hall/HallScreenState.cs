namespace Skirmish.Client;

/// <summary>
/// A place that is one screen: it opens when the player comes, and is gone when he leaves. If it is an <see cref="IPage"/>, it is
/// told what he is led to.
/// </summary>
public abstract class HallScreenState<T, TScreen> : HallState<T>
    where T : HallScreenState<T, TScreen>, new()
    where TScreen : UIMenu<TScreen>
{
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
    }
}
