using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>
/// Keeps the connection to the battle's server. A lost connection is opened again: a few times at once, behind a wait screen, and then at
/// longer intervals. After some time without the server the player is asked whether to go on waiting.
/// </content>
public sealed partial class BattleState
{
    private const int QuickAttempts = 3;
    // Seconds.
    private const double SlowAttemptInterval = 3;
    private const double SilenceNoticeSeconds = 1;
    private const double SilenceTimeout = 5;
    private const string Reconnecting = "PvpReconnecting";

    // Seconds without the server until the player is asked whether to go on waiting.
    private const double ServerTimeout = 30;

    private double _lastConnectedTime;
    private bool _isAsking;

    private void OpenConnections()
    {
        _lastConnectedTime = Clock.RealTime;
        _isAsking = false;
        _report = null;
        BattleHost.Link = BattleConnector.Instance;
        BattleConnector.Instance.TcpNetwork.RegisterMsgCallback(this);
        Scheduler.Instance.AddFrameTask(UpdateConnections);
    }

    private void CloseConnections()
    {
        Scheduler.Instance.RemoveTask(UpdateConnections);
        BattleConnector.Instance.TcpNetwork.UnregisterMsgCallback(this);
        BattleConnector.Instance.Disconnect();
        UIScreenLock.Remove(Reconnecting);
        UIWaitForServer.DestroyInstance();
        CloseQuestion();
        BattleHost.Link = null;
    }

    private void UpdateConnections()
    {
        var connector = BattleConnector.Instance;
        var isOver = BattleEndState.IsInstanceActive;
        if (!isOver && IsSilentSince(connector.UdpNetwork.LastRecvMsgTime, SilenceNoticeSeconds))
            UIWaitForServer.CreateInstance();
        else
            UIWaitForServer.DestroyInstance();
        if (isOver)
        {
            CloseQuestion();
            return;
        }

        if (IsConnected(connector))
        {
            _lastConnectedTime = Clock.RealTime;
            CloseQuestion();
        }
        else if (Clock.RealTime - _lastConnectedTime > ServerTimeout && !_isAsking)
            AskToWait();

        if (connector.TcpNetwork.State == NetworkState.Disconnected)
            Reconnect(connector);
        else if (IsSilentSince(Math.Max(connector.UdpNetwork.LastReconnectTime, connector.UdpNetwork.LastRecvMsgTime)))
            connector.UdpNetwork.Relogin();
    }

    // A connection may be open, but deliver no messages.
    private static bool IsConnected(BattleConnector connector) =>
        connector.TcpNetwork.State == NetworkState.Logined && !IsSilentSince(connector.UdpNetwork.LastRecvMsgTime);

    // While the battle runs, the server sends messages all the time.
    private static bool IsSilentSince(double time, double timeout = SilenceTimeout) =>
        GameStuff.FrameSynchr is { IsStarted: true } && Clock.RealTime - time > timeout;

    private void Reconnect(BattleConnector connector)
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
            // "Fail" needs no message: the battle is over, or the player is no longer part of it.
            if (result != Msg.RESULT.Fail)
                ShowRejection(result);
            HallState.ProcessEnterHall();
        }
        else if (reply != null)
            Resume(reply);
    }

    private void Resume(Msg.CSRspPvpLogin reply)
    {
        if (BattleLoadingState.Instance is { Active: true } loading)
            loading.UpdateReadyPlayers(reply);
        if (_report != null)
            SendReport(_report);
        if (reply.CurSeq > 0 && Synchr is { } synchr)
            RequestSeqs(synchr.CompleteSequeceCount, (int)reply.CurSeq);
        if (reply.CurSeq > 0 || BattleRunState.IsInstanceActive)
            BattleConnector.Instance.RequestGameReady();
    }

    private void AskToWait()
    {
        _isAsking = true;
        BattleConnector.Instance.Disconnect();
        UIScreenLock.Remove(Reconnecting);
        UIPopupDialog.Open2(null, Texts.Get("Battle_NoServer"), Texts.Get("Wait_Longer"), Texts.Get("Battle_Leave"), answer =>
        {
            (_isAsking, _lastConnectedTime) = (false, Clock.RealTime);
            if (answer == UIPopupDialog.ButtonType.No)
                HallState.ProcessEnterHall();
        });
    }

    // Closes the question if the connection is back, or if the battle was left.
    private void CloseQuestion()
    {
        if (_isAsking && UIPopupDialog.HasInstance)
            UIPopupDialog.Instance.Close();
    }
}
