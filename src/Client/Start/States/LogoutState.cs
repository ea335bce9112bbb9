namespace Skirmish.Client;

/// <summary>Logs the player out, clears all data about them, and returns to the title screen.</summary>
public sealed class LogoutState : GameState<LogoutState>
{
    public override void OnEnterState(object? arg)
    {
        StatisticHost.Record("logout");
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
