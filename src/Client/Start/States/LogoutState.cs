namespace Skirmish.Client;

/// <summary>Signs the player out, forgets all about him, and goes back to the title screen.</summary>
public sealed class LogoutState : GameState<LogoutState>
{
    public override void OnEnterState(object? arg)
    {
        HallConnector.Instance.Disconnect();
        SelfPlayerInfo.Instance.Logout(clearAll: true);
        PlayerInfoManager.Instance.Clear();
        UIMenuManager.CloseAll();

        // What screens had to say when they closed is not said in the name of whoever comes next.
        HallConnector.Instance.Disconnect();
        UIPopupTips.Hide();
        IconSpriteManager.Clear();
        AppConst.ClearSession();

        // Nor is what he was on his way to for somebody else.
        (HallEvalState.EvalData, HallState.ForceEnterState) = (null, null);
        ParentFsm!.EnterState(LoginState.Name);
    }

    public override void OnLeaveState() { }
}
