namespace Skirmish.Lobby;

/// <content>The online status of players.</content>
public sealed partial class PlayerInfoManager
{
    // Minimum number of seconds between two requests for a whole list.
    private const double ListInterval = 30;

    private double? _lastFollowsTime;
    private double? _lastBlacklistTime;

    public void ReqAllFollowPlayerStatus() => ReqAll(SelfPlayerInfo.Instance.FollowList, ref _lastFollowsTime);

    public void ReqAllBlacklistPlayerStatus() => ReqAll(SelfPlayerInfo.Instance.Blacklist, ref _lastBlacklistTime);

    /// <summary>Does not wait for the interval between two requests.</summary>
    public void ForceReqStatus() => _statuses.SendNow();

    private void ReqAll(List<string> ids, ref double? lastTime)
    {
        if (Clock.RealTime - lastTime < ListInterval)
            return;
        lastTime = Clock.RealTime;
        ids.ForEach(ReqPlayerStatus);
    }

    [OnMessage]
    private void RspPlayerStatus(Msg.CSRspPlayersStatusInfo rsp)
    {
        foreach (var info in rsp.Info)
        {
            _statuses.Remove(info.Id);
            var player = GetPlayerInfo(info.Id);
            if (player.SetStatus(info.PlayerStatus, info.MapId, info.ApkVersion))
                player.NotifyChange();
        }
        if (rsp.Info.Count > 0)
            PlayerStatusChgDlg.Raise();
    }
}
