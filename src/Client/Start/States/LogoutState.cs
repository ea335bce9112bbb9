namespace Skirmish.Client;

/// <summary>Signs the player out, forgets all about him, and goes back to the title screen.</summary>
public sealed class LogoutState : GameState<LogoutState>
{
    public override void OnEnterState(object? arg)
    {
        StatisticHost.Note("logout");
        HallConnector.Instance.Disconnect();
        SelfPlayerInfo.Instance.Logout(clearAll: true);
        PlayerInfoManager.Instance.Clear();
        UIMenuManager.CloseAll();
        UIPopupTips.Hide();
        IconSpriteManager.Clear();
        AppConst.ClearSession();
        ParentFsm!.EnterState(LoginState.Name);
    }

    public override void OnLeaveState() { }
}
