using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>Battles of a server.</content>
public sealed partial class BattleState
{
    private const int QuickAttempts = 3;
    private const double SlowAttemptInterval = 3;
    private const double LongestSilence = 5;
    private const string Reconnecting = "PvpReconnecting";

    public static bool IsNetworkBattle => GameStuff.GameCreateaInfo?.FrameSynchrType == typeof(NetworkFrameSynchr);

    /// <summary>The sequences that were missed are on their way.</summary>
    public static bool IsRequestingSeqs => BattleConnector.Instance.TcpNetwork.IsWaittingMsg(Msg.CSMsgID.ReqPvpSeqs);

    private static NetworkFrameSynchr? Synchr => GameStuff.FrameSynchr as NetworkFrameSynchr;

    /// <summary>The battle's server has let the player in, or not.</summary>
    public void OnLoginResult(Msg.CSRspPvpLogin? reply, Msg.RESULT result)
    {
        if (reply != null)
        {
            var info = GameCreateInfo.Create(reply);
            if (info.MapConfig != null)
                OnlineState.Instance!.Fsm.EnterState(Name, info);
            else
                UIPopupTips.Show(Texts.Get("LoadBattleMapFail", reply.MapId));
        }
        else if (result == 0)
        {
            UIPopupDialog.OpenYesNo(Texts.Get("Prompt"), Texts.Get("PvpLoginFailRetry"), answer =>
            {
                if (answer == UIPopupDialog.ButtonType.Yes)
                    BattleConnector.Instance.Relogin(OnLoginResult);
                else
                    OnlineState.ProcessLogout(platformLogout: false);
            });
        }
        else if (result != Msg.RESULT.Fail)
            UIPopupTips.Show(Texts.Get("PvpLoginFail") + GameUtil.GetErrorCodeMsg((uint)result));
    }

    /// <summary>Takes over what the server knows of the battle from here on.</summary>
    public static void RequestSeqs(int first) => BattleConnector.SendMsg(
        Msg.CSMsgID.ReqPvpSeqs, new() { PvpSeqs = new() { BeginSeqIndex = (uint)first } }, OnSeqs);

    private static void OnSeqs(CSTcpMsg? msg)
    {
        // A lost link answers too; then the next login asks.
        if (msg?.Rsp.PvpSeqs is not { } reply || Synchr is not { } synchr)
            return;
        for (var i = 0; i < reply.Seqs.Count; i++)
            synchr.AddSequence((int)reply.BeginSeqIndex + i, reply.Seqs[i].PlayerSeq, 0);
    }

    private void OpenLinks()
    {
        BattleHost.Link = BattleConnector.Instance;
        BattleConnector.Instance.TcpNetwork.RegisterMsgCallback(this);
        Scheduler.Instance.AddLoopTask(KeepLinks, loopCount: -1, interval: 0, delay: 0);
    }

    private void CloseLinks()
    {
        Scheduler.Instance.RemoveTask(KeepLinks);
        BattleConnector.Instance.TcpNetwork.UnregisterMsgCallback(this);
        BattleConnector.Instance.Disconnect();
        UIScreenLock.Remove(Reconnecting);
        BattleHost.Link = null;
    }

    private void KeepLinks()
    {
        if (BattleEndState.IsInstanceActive)
            return;

        var connector = BattleConnector.Instance;
        var now = Clock.RealTime;
        if (connector.TcpNetwork.State == NetworkState.Disconnected)
        {
            if (connector.ReloginCnt >= QuickAttempts && now - connector.LastLoginTime <= SlowAttemptInterval)
                return;
            if (connector.ReloginCnt < QuickAttempts)
                UIScreenLock.Add(Reconnecting);
            connector.Relogin(OnReloginResult);
        }
        else if (GameStuff.FrameSynchr is { IsStarted: true }
            && now - Math.Max(connector.UdpNetwork.LastReconnectTime, connector.UdpNetwork.LastRecvMsgTime) > LongestSilence)
            connector.UdpNetwork.Relogin();
    }

    private void OnReloginResult(Msg.CSRspPvpLogin? reply, Msg.RESULT result)
    {
        UIScreenLock.Remove(Reconnecting);
        if (result != 0)
        {
            // The battle is over, or goes on without him.
            if (result != Msg.RESULT.Fail)
                UIPopupTips.Show(Texts.Get("PvpLoginFail") + GameUtil.GetErrorCodeMsg((uint)result));
            HallState.ProcessEnterHall();
        }
        else if (reply is { CurSeq: > 0 } && Synchr is { } synchr)
        {
            RequestSeqs(synchr.CompleteSequeceCount);
            BattleConnector.Instance.RequestGameReady();
        }
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpBegin)]
    private void OnPvpBegin(CSTcpMsg msg) => BattleLoadingState.Instance!.AllPlayerReady = true;

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpEnd)]
    private void OnPvpEndNtf(CSTcpMsg msg)
    {
        if (msg.Ntf.PvpEnd?.CampResult is not { } camps || GameStuff.GameContext == null)
        {
            HallState.ProcessEnterHall();
            return;
        }
        var result = new GameResultData { WinCamp = camps.Camp.FirstOrDefault() is { Rank: 0 } first ? first.Camp : 0 };
        result.TeamResult.AddRange(camps.Camp);
        Fsm.EnterState(BattleEndState.Name, result);
    }
}
