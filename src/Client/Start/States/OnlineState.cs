using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>The player has come in.</summary>
public sealed class OnlineState : GameState<OnlineState>
{
    private const int QuickAttempts = 3;
    private const double SlowAttemptInterval = 10;

    // Seconds between two frames.
    private const int Nap = 60;

    private static DateTime _lastFrame;

    // Battles of this machine alone need no server.
    private bool _signedIn;

    public StackFsm Fsm { get; private set; } = null!;

    /// <summary>Back to the door.</summary>
    /// <param name="platformLogout">He does not come in again by himself.</param>
    public static void ProcessLogout(bool platformLogout)
    {
        AppConst.AccountAutoLogin &= !platformLogout;
        if (IsInstanceActive)
            Instance!.ParentFsm!.EnterState(LogoutState.Name);
    }

    public override void Initialize() => Fsm = StackFsm.CreateSingleton<OnlineStateAttribute>(HallState.Name);

    public override void OnEnterState(object? arg)
    {
        _signedIn = LobbyHost.Link is HallConnector;
        if (!_signedIn)
            return;
        _lastFrame = DateTime.UtcNow;
        Scheduler.Instance.AddFrameTask(KeepLink);
        HallConnector.Instance.HallNetwork.RegisterMsgCallback(this);
        SelfPlayerInfo.Instance.BattleSettledCallback.Add(HallState.ShowResult);
        NoticeManager.Instance.EverShowNotice = false;
        HallState.ProcessEnterHall();
    }

    public override void OnLeaveState()
    {
        Fsm.LeaveCurrentState();
        if (!_signedIn)
            return;
        HallConnector.Instance.HallNetwork.UnregisterMsgCallback(this);
        SelfPlayerInfo.Instance.BattleSettledCallback.Remove(HallState.ShowResult);
        if (GuideManager.HasInstance)
            GuideManager.Instance.InitGuide(null, []);
        Scheduler.Instance.RemoveTask(KeepLink);
    }

    private static void KeepLink()
    {
        HeedSleep();
        SelfPlayerInfo.Instance.TryUpdateDiamond();
        var connector = HallConnector.Instance;
        if (connector.HallNetwork.State == NetworkState.Disconnected
            && connector.HallNetwork.ServerAddr != connector.BalanceSvrUrlPort
            && (connector.ReloginCnt < QuickAttempts || Clock.RealTime - connector.LastLoginTime > SlowAttemptInterval))
            connector.Login(Msg.LOGINTYPE.LoginReconnect, null);
    }

    // While the machine sleeps, or its clock is put right, the program's own clocks stand still. Signing in sets them anew.
    private static void HeedSleep()
    {
        var (last, now) = (_lastFrame, DateTime.UtcNow);
        _lastFrame = now;
        if ((now - last).Duration().TotalSeconds > Nap)
            HallConnector.Instance.Disconnect();
    }

    /// <summary>A battle still runs that the player has dropped out of. Of one that is over the lobby tells.</summary>
    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpStatus)]
    private void OnPvpNtfStatus(CSTcpMsg msg)
    {
        if (msg.Ntf.PvpStatus is not { Status: 0 } status)
            return;
        if (!BattleState.IsInstanceActive && BattleConnector.Instance.TcpNetwork.State == NetworkState.Disconnected)
            BattleConnector.Instance.Login(
                new(status.Mode, status.PvpId, status.PvpTCPSvrAddr, status.PvpUDPSvrAddr), BattleState.Instance!.OnLoginResult);
    }
}
