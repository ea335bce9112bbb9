using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>
/// Keeps the connection to the battle's server. What breaks is opened again: a few times at once, while the player waits,
/// and then now and then. After a while without the server he is asked whether he wants to go on waiting.
/// </content>
public sealed partial class BattleState
{
    private const int QuickAttempts = 3;
    private const double SlowAttemptInterval = 3;
    private const double NoticedSilence = 1;
    private const double LongestSilence = 5;
    private const string Reconnecting = "PvpReconnecting";

    // Seconds without a server until the player is asked whether he still waits.
    private const double Patience = 30;

    private double _lastLinked;
    private bool _isAskedToWait;

    private void OpenLinks()
    {
        _lastLinked = Clock.RealTime;
        _isAskedToWait = false;
        _report = null;
        BattleHost.Link = BattleConnector.Instance;
        BattleConnector.Instance.TcpNetwork.RegisterMsgCallback(this);
        Scheduler.Instance.AddFrameTask(KeepLinks);
    }

    private void CloseLinks()
    {
        Scheduler.Instance.RemoveTask(KeepLinks);
        BattleConnector.Instance.TcpNetwork.UnregisterMsgCallback(this);
        BattleConnector.Instance.Disconnect();
        UIScreenLock.Remove(Reconnecting);
        UIBattleSilence.DestroyInstance();
        StopAsking();
        BattleHost.Link = null;
    }

    private void KeepLinks()
    {
        var connector = BattleConnector.Instance;
        var isOver = BattleEndState.IsInstanceActive;
        if (!isOver && IsSilentSince(connector.UdpNetwork.LastRecvMsgTime, NoticedSilence))
            UIBattleSilence.CreateInstance();
        else
            UIBattleSilence.DestroyInstance();
        if (isOver)
        {
            StopAsking();
            return;
        }

        if (IsHeard(connector))
        {
            _lastLinked = Clock.RealTime;
            StopAsking();
        }
        else if (Clock.RealTime - _lastLinked > Patience && !_isAskedToWait)
            AskToWait();

        if (connector.TcpNetwork.State == NetworkState.Disconnected)
            ComeBack(connector);
        else if (IsSilentSince(Math.Max(connector.UdpNetwork.LastReconnectTime, connector.UdpNetwork.LastRecvMsgTime)))
            connector.UdpNetwork.Relogin();
    }

    // A link may stand and yet bring nothing.
    private static bool IsHeard(BattleConnector connector) =>
        connector.TcpNetwork.State == NetworkState.Logined && !IsSilentSince(connector.UdpNetwork.LastRecvMsgTime);

    // While the battle runs, sequences come all the time.
    private static bool IsSilentSince(double time, double longest = LongestSilence) =>
        GameStuff.FrameSynchr is { IsStarted: true } && Clock.RealTime - time > longest;

    private void ComeBack(BattleConnector connector)
    {
        var isQuick = connector.ReloginCnt < QuickAttempts;
        if (!isQuick && Clock.RealTime - connector.LastLoginTime <= SlowAttemptInterval)
            return;
        if (isQuick)
            UIScreenLock.Add(Reconnecting);
        connector.Relogin(OnReloginResult);
    }

    private void OnReloginResult(Msg.CSRspPvpLogin? reply, Msg.RESULT result)
    {
        UIScreenLock.Remove(Reconnecting);
        if (result != 0)
        {
            // The battle is over, or goes on without him.
            if (result != Msg.RESULT.Fail)
                TellRefusal(result);
            HallState.ProcessEnterHall();
        }
        else if (reply != null)
            GoOn(reply);
    }

    private void GoOn(Msg.CSRspPvpLogin reply)
    {
        if (BattleLoadingState.Instance is { Active: true } loading)
            loading.TakeReady(reply);
        if (_report != null)
            SendReport(_report);
        if (reply.CurSeq > 0 && Synchr is { } synchr)
            RequestSeqs(synchr.CompleteSequeceCount, (int)reply.CurSeq);
        if (reply.CurSeq > 0 || BattleRunState.IsInstanceActive)
            BattleConnector.Instance.RequestGameReady();
    }

    private void AskToWait()
    {
        _isAskedToWait = true;
        BattleConnector.Instance.Disconnect();
        UIScreenLock.Remove(Reconnecting);
        UIPopupDialog.Open2(null, Texts.Get("Battle_NoServer"), Texts.Get("Wait_Longer"), Texts.Get("Battle_Leave"), answer =>
        {
            (_isAskedToWait, _lastLinked) = (false, Clock.RealTime);
            if (answer == UIPopupDialog.ButtonType.No)
                HallState.ProcessEnterHall();
        });
    }

    // The server is back, or the battle is left: nobody has to answer any more.
    private void StopAsking()
    {
        if (_isAskedToWait && UIPopupDialog.HasInstance)
            UIPopupDialog.Instance.Close();
    }
}
