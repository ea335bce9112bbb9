using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>The player is in the lobby or in a battle. Keeps the connection to the lobby server, except in offline battles.</summary>
public sealed class OnlineState : GameState<OnlineState>
{
    private const int QuickAttempts = 3;
    private const double SlowAttemptInterval = 10;

    // A longer time between two frames means that the machine was asleep.
    private const int SleepGapSeconds = 60;

    private static DateTime _lastFrame;

    // False for offline battles.
    private bool _isLoggedIn;

    public StackFsm Fsm { get; private set; } = null!;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>Logs the player out and shows the title screen.</summary>
    /// <param name="platformLogout">
    /// If true, also logs out from the platform, and the title screen does not log in again automatically.
    /// </param>
    public static void ProcessLogout(bool platformLogout)
    {
        if (platformLogout)
        {
            AppConst.AccountAutoLogin = false;
            Self.TryUploadPlatformUserInfo(UserInfoUploadScene.Logout);
            AccountPayBridge.Instance.Logout();
        }
        if (IsInstanceActive)
            Instance!.ParentFsm!.EnterState(LogoutState.Name);
    }

    public override void Initialize() => Fsm = StackFsm.CreateSingleton<OnlineStateAttribute>(HallState.Name);

    public override void OnEnterState(object? arg)
    {
        _isLoggedIn = LobbyHost.Link is HallConnector;
        if (!_isLoggedIn)
            return;
        _lastFrame = DateTime.UtcNow;
        Scheduler.Instance.AddFrameTask(UpdateConnection);
        HallConnector.Instance.HallNetwork.RegisterMsgCallback(this);
        SelfPlayerInfo.Instance.BattleSettledCallback.Add(HallState.ShowResult);
        NoticeManager.Instance.EverShowNotice = false;
        HallState.ProcessEnterHall();
        AccountPayBridge.Instance.LogoutCallback.Add(OnPlatformLogout);
        AccountPayBridge.Instance.SwitchAccountDlg.Add(OnPlatformSwitch);
        Self.TryUploadPlatformUserInfo(UserInfoUploadScene.Login);
    }

    public override void OnLeaveState()
    {
        Fsm.LeaveCurrentState();
        if (!_isLoggedIn)
            return;
        Self.TryUploadPlatformUserInfo(UserInfoUploadScene.Logout);
        AccountPayBridge.Instance.LogoutCallback.Remove(OnPlatformLogout);
        AccountPayBridge.Instance.SwitchAccountDlg.Remove(OnPlatformSwitch);

        // Must not affect the next player who logs in.
        HallEvalState.Clear();
        HallState.ForceEnterState = null;
        HallConnector.Instance.HallNetwork.UnregisterMsgCallback(this);
        SelfPlayerInfo.Instance.BattleSettledCallback.Remove(HallState.ShowResult);
        if (GuideManager.HasInstance)
            GuideManager.Instance.InitGuide(null, []);
        Scheduler.Instance.RemoveTask(UpdateConnection);
    }

    private static void OnPlatformLogout(bool isSuccess)
    {
        if (!isSuccess)
            return;
        AppConst.AccountAutoLogin = false;
        ProcessLogout(platformLogout: false);
    }

    // The title screen logs in again, with the other account.
    private static void OnPlatformSwitch(string authParam) => ProcessLogout(platformLogout: false);

    private static void UpdateConnection()
    {
        CheckSleep();
        SelfPlayerInfo.Instance.TryUpdateDiamond();
        var connector = HallConnector.Instance;
        if (connector.HallNetwork.State == NetworkState.Disconnected
            && connector.HallNetwork.ServerAddr != connector.BalanceSvrUrlPort
            && (connector.ReloginCnt < QuickAttempts || Clock.RealTime - connector.LastLoginTime > SlowAttemptInterval))
            connector.Login(Msg.LOGINTYPE.LoginReconnect, null);
    }

    // The program's monotonic clocks stop while the machine sleeps, and do not follow a change of the system time. Logging in again
    // synchronises them with the server.
    private static void CheckSleep()
    {
        var (last, now) = (_lastFrame, DateTime.UtcNow);
        _lastFrame = now;
        if ((now - last).Duration().TotalSeconds > SleepGapSeconds)
            HallConnector.Instance.Disconnect();
    }

    /// <summary>
    /// The player has lost the connection to a battle that still runs, so join it again. The results of finished battles arrive through the
    /// lobby.
    /// </summary>
    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpStatus)]
    private void OnPvpNtfStatus(CSTcpMsg msg)
    {
        if (msg.Ntf.PvpStatus is not { Status: 0 } status)
            return;
        var battle = new BattleLoginParam(status.Mode, status.PvpId, status.PvpTCPSvrAddr, status.PvpUDPSvrAddr);
        var connector = BattleConnector.Instance;
        if (BattleState.IsInstanceActive || connector.TcpNetwork.State != NetworkState.Disconnected)
        {
            if (!BattleState.IsNetworkBattle || battle == connector.LoginParam)
                return;

            // The server was restarted and may have lost the last seconds, so the battle on the screen is out of date.
            HallState.ProcessEnterHall();
        }
        connector.Login(battle, (reply, result) =>
        {
            BattleState.Instance!.OnLoginResult(reply, result);
            if (reply != null)
                UIPopupTips.ShowLocalized("Battle_StillOn");
        });
    }
}
