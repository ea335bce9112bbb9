using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>The player is signed in: he is in the lobby or in a battle. Keeps the connection to the lobby's server.</summary>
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

    /// <summary>Signs the player out and shows the title screen.</summary>
    /// <param name="platformLogout">He is not signed in again automatically.</param>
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

        // Where he was on his way to is no place for whoever comes next.
        (HallEvalState.EvalData, HallState.ForceEnterState) = (null, null);
        HallConnector.Instance.HallNetwork.UnregisterMsgCallback(this);
        SelfPlayerInfo.Instance.BattleSettledCallback.Remove(HallState.ShowResult);
        if (GuideManager.HasInstance)
            GuideManager.Instance.InitGuide(null, []);
        Scheduler.Instance.RemoveTask(KeepLink);
    }

    private static void KeepLink()
    {
        CheckSleep();
        SelfPlayerInfo.Instance.TryUpdateDiamond();
        var connector = HallConnector.Instance;
        if (connector.HallNetwork.State == NetworkState.Disconnected
            && connector.HallNetwork.ServerAddr != connector.BalanceSvrUrlPort
            && (connector.ReloginCnt < QuickAttempts || Clock.RealTime - connector.LastLoginTime > SlowAttemptInterval))
            connector.Login(Msg.LOGINTYPE.LoginReconnect, null);
    }

    // While the machine sleeps, or its clock is put right, the program's own clocks stand still. Signing in sets them anew.
    private static void CheckSleep()
    {
        var (last, now) = (_lastFrame, DateTime.UtcNow);
        _lastFrame = now;
        if ((now - last).Duration().TotalSeconds > Nap)
            HallConnector.Instance.Disconnect();
    }

    /// <summary>
    /// The player has dropped out of a battle that still runs: back to it. The results of one that is over come through the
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

            // The server has opened anew. It may have lost the last seconds, so what is on the screen is no longer true.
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
