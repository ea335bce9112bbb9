namespace Skirmish.Lobby;

/// <content>Who is here, and what he does.</content>
public sealed partial class PlayerInfoManager
{
    // Seconds between two questions about a whole list.
    private const double ListInterval = 30;

    private double? _lastFollowsTime;
    private double? _lastBlacklistTime;

    public void ReqAllFollowPlayerStatus() => ReqAll(SelfPlayerInfo.Instance.FollowList, ref _lastFollowsTime);

    public void ReqAllBlacklistPlayerStatus() => ReqAll(SelfPlayerInfo.Instance.Blacklist, ref _lastBlacklistTime);

    /// <summary>Does not wait until it is time again.</summary>
    public void ForceReqStatus() => _statuses.AskNow();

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
            var card = GetPlayerInfo(info.Id);
            if (card.SetStatus(info.PlayerStatus, info.MapId, info.ApkVersion))
                card.NotifyChange();
        }
        if (rsp.Info.Count > 0)
            PlayerStatusChgDlg.Raise();
    }
}
