namespace Skirmish.Lobby;

/// <content>Requests all data of one player, by ID or name.</content>
public sealed partial class PlayerInfoManager
{
    private Action<PlayerInfo?>? _detailCallback;

    public bool IsRequestingPlayerDetailInfo => Server.IsPending(Msg.CSMsgID.ReqPlayerDetailInfo);

    /// <summary>Only one request runs at a time. Others are ignored meanwhile.</summary>
    /// <param name="callback">Called with null if there is no such player. Not called if there was no reply.</param>
    public void RequestPlayerDetailInfo(string idOrName, Action<PlayerInfo?>? callback = null)
    {
        if (IsRequestingPlayerDetailInfo)
            return;
        _detailCallback = callback;
        var isRejected = false;
        Server.Request<Msg.CSRspPlayerDetailInfo>(
            new Msg.CSReqPlayerDetailInfo { IdUsrName = idOrName },
            rsp =>
            {
                var detailCallback = Interlocked.Exchange(ref _detailCallback, null);
                if (rsp != null || isRejected)
                    detailCallback?.Invoke(rsp == null ? null : GetPlayerInfo(rsp.Base.Id));
            },
            refused: _ =>
            {
                isRejected = true;
                return "Fri_Search_None";
            });
    }

    /// <summary>Requests the data without showing messages, for views that show battle statistics.</summary>
    public void FetchPlayerDetailInfo(string id) =>
        Server.Fetch<Msg.CSRspPlayerDetailInfo>(new Msg.CSReqPlayerDetailInfo { IdUsrName = id }, done: null);

    /// <summary>Discards the callback of the running request.</summary>
    public void CancelRequestPlayerDetailInfo() => _detailCallback = null;

    [OnMessage]
    private void RspPlayerDetailInfo(Msg.CSRspPlayerDetailInfo rsp)
    {
        var player = GetPlayerInfo(rsp.Base.Id);
        player.FillBaseInfo(rsp.Base);
        player.FillStat(rsp.Stat);
        NotifyFilled(player);
    }
}
