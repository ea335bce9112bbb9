using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>Battles of a server.</content>
public sealed partial class BattleState
{
    private const int QuickAttempts = 3;
    private const double SlowAttemptInterval = 3;
    private const double LongestSilence = 5;
    private const string Reconnecting = "PvpReconnecting";

    // Seconds without a server until the player is asked whether he still waits.
    private const double Patience = 30;

    private double _lastLinked;
    private bool _isAskedToWait;

    // What this machine says about the end. A link may break just then, so it is said until the server answers.
    private Msg.CSReqPvpEnd? _report;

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

    /// <summary>Takes over what has happened in the battle. A long one comes in pieces.</summary>
    /// <param name="count">So much had happened when the player came in. The rest comes by itself.</param>
    public static void RequestSeqs(int first, int count) => BattleConnector.SendMsg(
        Msg.CSMsgID.ReqPvpSeqs, new() { PvpSeqs = new() { BeginSeqIndex = (uint)first } }, msg => TakeSeqs(msg, count));

    private static void TakeSeqs(CSTcpMsg? msg, int count)
    {
        if (Synchr is not { } synchr)
            return;
        if (msg?.Rsp.PvpSeqs is not { } reply)
        {
            // When the link is lost, the next login asks.
            if (msg == null && BattleConnector.Instance.TcpNetwork.Connected && IsInstanceActive && !BattleEndState.IsInstanceActive)
                RequestSeqs(synchr.CompleteSequeceCount, count);
            return;
        }
        for (var i = 0; i < reply.Seqs.Count; i++)
            synchr.AddSequence((int)reply.BeginSeqIndex + i, reply.Seqs[i].PlayerSeq, 0);
        if (reply.Seqs.Count > 0 && synchr.CompleteSequeceCount < count)
            RequestSeqs(synchr.CompleteSequeceCount, count);
    }

    private void OpenLinks()
    {
        (_lastLinked, _isAskedToWait, _report) = (Clock.RealTime, false, null);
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
        StopAsking();
        BattleHost.Link = null;
    }

    private void KeepLinks()
    {
        if (BattleEndState.IsInstanceActive)
            return;

        var connector = BattleConnector.Instance;
        if (IsHeard(connector))
        {
            _lastLinked = Clock.RealTime;
            StopAsking();
        }
        else if (Clock.RealTime - _lastLinked > Patience && !_isAskedToWait)
            AskToWait();

        if (connector.TcpNetwork.State == NetworkState.Disconnected)
            ComeBack(connector);
        else if (GameStuff.FrameSynchr is { IsStarted: true }
            && Clock.RealTime - Math.Max(connector.UdpNetwork.LastReconnectTime, connector.UdpNetwork.LastRecvMsgTime) > LongestSilence)
            connector.UdpNetwork.Relogin();
    }

    // The first attempts follow each other at once, and the player waits for them.
    private void ComeBack(BattleConnector connector)
    {
        var isQuick = connector.ReloginCnt < QuickAttempts;
        if (!isQuick && Clock.RealTime - connector.LastLoginTime <= SlowAttemptInterval)
            return;
        if (isQuick)
            UIScreenLock.Add(Reconnecting);
        connector.Relogin(OnReloginResult);
    }

    // While the battle runs, sequences come all the time. A link may stand and yet bring nothing.
    private static bool IsHeard(BattleConnector connector) => connector.TcpNetwork.State == NetworkState.Logined
        && (GameStuff.FrameSynchr is not { IsStarted: true } || Clock.RealTime - connector.UdpNetwork.LastRecvMsgTime <= LongestSilence);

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

    private void SendReport(Msg.CSReqPvpEnd report)
    {
        _report = report;
        BattleConnector.SendMsg(Msg.CSMsgID.ReqPvpEnd, new() { PvpEnd = report });
    }

    /// <summary>A player is out. His machine shows it when the server says so too.</summary>
    private static void ReportFinish(BattlePlayer player)
    {
        var data = player.Context.CollectPlayerResultData(player);
        var killer = player.Context.PlayerMgr.GetPlayer(player.KillerIdx);
        if (killer is { IsComputer: false, RoleEntity: null, CtrlEntity: not null })
            data.PlayerStat.GorlinKiller = killer.UserId;
        BattleConnector.SendMsg(Msg.CSMsgID.ReqEscapeDeath, new()
        {
            EscapeDeath = new()
            {
                EscapeDeath = new()
                {
                    PlayerIndex = player.ID,
                    DeathIndex = (uint)data.Index,
                    FrameIndex = (uint)data.Frame,
                    PlayerStat = data.PlayerStat,
                },
            },
        });
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpBegin)]
    private void OnPvpBegin(CSTcpMsg msg) => BattleLoadingState.Instance!.AllPlayerReady = true;

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpPlayerReady)]
    private void OnPlayerLoadingReady(CSTcpMsg msg) => BattleLoadingState.Instance!.AddReadyPlayer(msg.Ntf.NtfPvpPlayerReady?.Id ?? "");

    /// <summary>Somebody takes part from now on.</summary>
    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpNewPlayer)]
    private void OnNewPlayerJoin(CSTcpMsg msg)
    {
        if (GameStuff.GameContext is { } battle && msg.Ntf.PvpNewPlayer?.Player is { } player)
            battle.PlayerMgr.CreatePlayer(player.ToPlayerData(battle.CreateInfo));
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfEscapeDeath)]
    private void OnPlayerFinishNtf(CSTcpMsg msg)
    {
        if (msg.Ntf.EscapeDeath?.EscapeDeath is not { } finish || GameStuff.HostPlayer is not { } player
            || finish.PlayerIndex != player.ID || !(BattleLoadingState.IsInstanceActive || BattleRunState.IsInstanceActive))
            return;

        if (HasMissed(finish, player))
        {
            GameWorld.Instance.Paused = true;
            UIPopupDialog.Open1(
                Texts.Get("Error"), Texts.Get("BattleSyncError"), callback: _ => OnlineState.ProcessLogout(platformLogout: false));
        }
        else
            UIBattlePlayerFinish.ShowSelfFinish((uint)player.Context.PlayerMgr.PlayerList.Count - finish.DeathIndex);
    }

    // The others have seen him go, and here he still fights: this machine makes another battle than theirs.
    private static bool HasMissed(Msg.CSDTEscapeDeath finish, BattlePlayer player) =>
        finish.FrameIndex < player.Context.FrameSynchr.CurrentFrame
        && player.Context is SurvivalModeContext battle && !battle.PlayerDeathList.Contains(player);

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
