namespace Skirmish.Client;

/// <summary>The title screen, where the player logs in.</summary>
public sealed class LoginState : GameState<LoginState>
{
    public override void OnEnterState(object? arg)
    {
        Display.PaintsOnlyChanges = true;
        UIHallBg.CreateInstance();
        UILogin.CreateInstance();
        Scheduler.Instance.AddFrameTask(HandleEscape);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(HandleEscape);
        UILogin.DestroyInstance();
        UIHallBg.DestroyInstance();
        Display.PaintsOnlyChanges = false;
    }

    /// <summary>Closes the topmost popup, or asks to quit.</summary>
    private static void HandleEscape()
    {
        if (Keyboard.IsPressed(Key.Escape) && !UIScreenLock.HasInstance && !UIPopupManager.CloseTopmost())
            AccountPayBridge.Instance.TryExit();
    }
}
