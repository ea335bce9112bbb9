using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>What the server of a battle says, and what it is told.</content>
public sealed partial class BattleState
{
    // The report of the battle's end. The connection may break just then, so it is sent again after each login.
    private Msg.CSReqPvpEnd? _report;

    public static bool IsNetworkBattle => GameStuff.GameCreateaInfo?.FrameSynchrType == typeof(NetworkFrameSynchr);

    /// <summary>The sequences that were missed are on their way.</summary>
    public static bool IsRequestingSeqs => BattleConnector.Instance.TcpNetwork.IsWaittingMsg(Msg.CSMsgID.ReqPvpSeqs);

    private static NetworkFrameSynchr? Synchr => GameStuff.FrameSynchr as NetworkFrameSynchr;

    /// <summary>The battle's server has let the player in, or not.</summary>
    public void OnLoginResult(Msg.CSRspPvpLogin? reply, Msg.RESULT result)
    {
        // The player has signed out meanwhile.
        if (!OnlineState.IsInstanceActive)
            BattleConnector.Instance.Disconnect();
        else if (reply != null)
        {
            var battle = GameCreateInfo.Create(reply);
            foreach (var player in battle.PlayerDatas)
                PlayerInfoManager.Instance.StoreOutfits(player.UserId, player.ValidRoles);
            if (!Enter(battle, reply.MapId))
                BattleConnector.Instance.Disconnect();
        }
        else if (result == 0)
            AskToRetryLogin();
        else if (result != Msg.RESULT.Fail)
            TellRefusal(result);
    }

    /// <summary>Fetches what has happened in the battle so far. A long one comes in several replies.</summary>
    /// <param name="count">How many sequences there were at the login. Later ones arrive by themselves.</param>
    public static void RequestSeqs(int first, int count) =>
        BattleConnector.SendMsg(new Msg.CSReqPvpSeqs { BeginSeqIndex = (uint)first }, msg => TakeSeqs(msg, count));

    /// <summary>False when this program does not have the battle's map.</summary>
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
        // Without an answer it disappears when he goes somewhere else, maybe into the battle after all.
        else if (answer == UIPopupDialog.ButtonType.No)
            OnlineState.ProcessLogout(platformLogout: false);
    });

    private static void TellRefusal(Msg.RESULT result) =>
        UIPopupTips.Show(Texts.Get("PvpLoginFail") + GameUtil.GetErrorCodeMsg((uint)result));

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

    private void SendReport(Msg.CSReqPvpEnd report)
    {
        _report = report;
        BattleConnector.SendMsg(report);
    }

    /// <summary>A player is out. His machine shows it when the server says so too.</summary>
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

        if (HasMissed(finish, player))
        {
            GameWorld.Instance.Paused = true;
            UIPopupDialog.Open1(
                Texts.Get("Error"), Texts.Get("BattleSyncError"), callback: _ => OnlineState.ProcessLogout(platformLogout: false));
        }
        else
            UIBattlePlayerFinish.ShowSelfFinish((uint)player.Context.PlayerMgr.PlayerList.Count - finish.DeathIndex);
    }

    // The others have seen him die, and here he still fights: this machine's battle has drifted away from theirs.
    private static bool HasMissed(Msg.CSDTEscapeDeath finish, BattlePlayer player) =>
        finish.FrameIndex < player.Context.FrameSynchr.CurrentFrame
        && player.Context is SurvivalModeContext battle && !battle.PlayerDeathList.Contains(player);

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpEnd)]
    private void OnPvpEndNtf(CSTcpMsg msg)
    {
        // Whoever has not seen anything of the battle yet gets its results in the lobby.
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
