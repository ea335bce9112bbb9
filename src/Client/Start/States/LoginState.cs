namespace Skirmish.Client;

/// <summary>The player stands at the door.</summary>
public sealed class LoginState : GameState<LoginState>
{
    public override void OnEnterState(object? arg)
    {
        UIHallBg.CreateInstance();
        UILogin.CreateInstance();
        Scheduler.Instance.AddFrameTask(HeedEscape);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(HeedEscape);
        UILogin.DestroyInstance();
        UIHallBg.DestroyInstance();
    }

    /// <summary>Out of what was opened last, and from the title itself out of the game.</summary>
    private static void HeedEscape()
    {
        if (!Keyboard.IsPressed(Key.Escape) || UIScreenLock.HasInstance)
            return;
        if (UIPopupManager.Instance.PopupList is [.., var last])
            last.Close();
        else
            HallState.AskToQuit();
    }
}
