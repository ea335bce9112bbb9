using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>Messages to and from the battle's server.</content>
public sealed partial class BattleState
{
    // The report of the battle's end. It is sent again after each login, because the connection may have been lost before it arrived.
    private Msg.CSReqPvpEnd? _report;

    public static bool IsNetworkBattle => GameStuff.GameCreateaInfo?.FrameSynchrType == typeof(NetworkFrameSynchr);

    /// <summary>True while requested sequences (numbered packets with the commands of all players) have not all arrived.</summary>
    public static bool IsRequestingSeqs => BattleConnector.Instance.TcpNetwork.IsWaittingMsg(Msg.CSMsgID.ReqPvpSeqs);

    private static NetworkFrameSynchr? Synchr => GameStuff.FrameSynchr as NetworkFrameSynchr;

    /// <summary>Handles the result of the login to the battle's server.</summary>
    public void OnLoginResult(Msg.CSRspPvpLogin? reply, Msg.RESULT result)
    {
        // The player has logged out in the meantime.
        if (!OnlineState.IsInstanceActive)
            BattleConnector.Instance.Disconnect();
        else if (reply != null)
        {
            var battle = GameCreateInfo.Create(reply);
            PlayerInfoManager.Instance.StoreOutfits(
                battle.PlayerDatas.Select(player => (player.UserId, (IEnumerable<Msg.RoleData>)player.ValidRoles)));
            if (!Enter(battle, reply.MapId))
                BattleConnector.Instance.Disconnect();
        }
        else if (result == 0)
            AskToRetryLogin();
        else if (result != Msg.RESULT.Fail)
            ShowRejection(result);
    }

    /// <summary>Requests the sequences of the battle so far. If there are many, they come in several replies.</summary>
    /// <param name="count">The number of sequences at the time of the login. Later ones are sent without a request.</param>
    public static void RequestSeqs(int first, int count) =>
        BattleConnector.SendMsg(new Msg.CSReqPvpSeqs { BeginSeqIndex = (uint)first }, msg => OnSeqs(msg, count));

    /// <summary>Returns false if this client does not have the battle's map.</summary>
    private static bool Enter(GameCreateInfo info, uint map)
    {
        if (info.MapConfig != null)
            OnlineState.Instance!.Fsm.EnterState(Name, info);
        else
            UIPopupTips.Show(Texts.Get("LoadBattleMapFail", map));
        return info.MapConfig != null;
    }

    private void AskToRetryLogin() => UIPopupDialog.OpenYesNo(Texts.Get("Prompt"), Texts.Get("PvpLoginFailRetry"), answer =>
    {
        if (answer == UIPopupDialog.ButtonType.Yes)
            BattleConnector.Instance.Relogin(OnLoginResult);
        // The dialog also closes without an answer if the player goes elsewhere, possibly into the battle.
        else if (answer == UIPopupDialog.ButtonType.No)
            OnlineState.ProcessLogout(platformLogout: false);
    });

    private static void ShowRejection(Msg.RESULT result) =>
        UIPopupTips.Show(Texts.Get("PvpLoginFail") + GameUtil.GetErrorCodeMsg((uint)result));

    private static void OnSeqs(CSTcpMsg? msg, int count)
    {
        if (Synchr is not { } synchr)
            return;
        if (msg?.Rsp.PvpSeqs is not { } reply)
        {
            // If the connection is lost, the next login sends the request again.
            if (msg == null && BattleConnector.Instance.TcpNetwork.Connected && IsInstanceActive && !BattleEndState.IsInstanceActive)
                RequestSeqs(synchr.CompleteSequeceCount, count);
            return;
        }
        for (var i = 0; i < reply.Seqs.Count; i++)
            synchr.AddSequence((int)reply.BeginSeqIndex + i, reply.Seqs[i].PlayerSeq, 0);
        if (reply.Seqs.Count > 0 && synchr.CompleteSequeceCount < count)
            RequestSeqs(synchr.CompleteSequeceCount, count);
    }

    private void SendReport(Msg.CSReqPvpEnd report)
    {
        _report = report;
        BattleConnector.SendMsg(report);
    }

    /// <summary>Reports that a player is out. That player's client shows it once the server has confirmed it.</summary>
    private static void ReportFinish(BattlePlayer player) =>
        BattleConnector.SendMsg(new Msg.CSReqEscapeDeath { EscapeDeath = BattleReport.Of(player) });

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpBegin)]
    private void OnPvpBegin(CSTcpMsg msg) => BattleLoadingState.Instance!.AllPlayerReady = true;

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpPlayerReady)]
    private void OnPlayerLoadingReady(CSTcpMsg msg) =>
        BattleLoadingState.Instance!.AddReadyPlayer(msg.Ntf.NtfPvpPlayerReady?.Id ?? "");

    /// <summary>A player joins the running battle.</summary>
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

        if (HasDiverged(finish, player))
        {
            GameWorld.Instance.Paused = true;
            UIPopupDialog.Open1(
                Texts.Get("Error"), Texts.Get("BattleSyncError"), callback: _ => OnlineState.ProcessLogout(platformLogout: false));
        }
        else
            UIBattlePlayerFinish.ShowSelfFinish((uint)player.Context.PlayerMgr.PlayerList.Count - finish.DeathIndex);
    }

    // On the server the player is dead, but here they still fight: the simulations have diverged.
    private static bool HasDiverged(Msg.CSDTEscapeDeath finish, BattlePlayer player) =>
        finish.FrameIndex < player.Context.FrameSynchr.CurrentFrame
        && player.Context is SurvivalModeContext battle && !battle.PlayerDeathList.Contains(player);

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpEnd)]
    private void OnPvpEndNtf(CSTcpMsg msg)
    {
        // If the battle ends while it is still loading, the results are shown in the lobby.
        if (msg.Ntf.PvpEnd?.CampResult is not { } camps || BattleLoadingState.IsInstanceActive)
        {
            HallState.ProcessEnterHall();
            return;
        }
        var result = new GameResultData { WinCamp = camps.Camp.FirstOrDefault() is { Rank: 0 } first ? first.Camp : 0 };
        result.TeamResult.AddRange(camps.Camp);
        Fsm.EnterState(BattleEndState.Name, result);
    }
}
