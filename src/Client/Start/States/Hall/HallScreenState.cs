namespace Skirmish.Client;

/// <summary>A place that is one screen: it opens when the player comes, and is gone when he leaves.</summary>
public abstract class HallScreenState<T, TScreen> : HallState<T>
    where T : HallScreenState<T, TScreen>, new()
    where TScreen : UIMenu<TScreen>
{
    public override void OnEnterState(object? arg) => UIMenu<TScreen>.ShowPopup();

    public override void OnLeaveState()
    {
        HallState.ClosePopups();
        UIMenu<TScreen>.DestroyInstance();
    }
}
