namespace Skirmish.Client;

/// <summary>The player goes, and nothing of him stays behind. Then he is at the door again.</summary>
public sealed class LogoutState : GameState<LogoutState>
{
    public override void OnEnterState(object? arg)
    {
        HallConnector.Instance.Disconnect();
        SelfPlayerInfo.Instance.Logout(clearAll: true);
        PlayerInfoManager.Instance.Clear();
        UIMenuManager.CloseAll();
        UIPopupTips.Hide();
        IconSpriteManager.Clear();
        AppConst.ClearSession();

        // Where he was on his way to is no place for whoever comes next.
        (HallEvalState.EvalData, HallState.ForceEnterState) = (null, null);
        ParentFsm!.EnterState(LoginState.Name);
    }

    public override void OnLeaveState() { }
}
