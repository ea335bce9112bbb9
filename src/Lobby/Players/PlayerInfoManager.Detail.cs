namespace Skirmish.Lobby;

/// <content>All that is known of one player, by his id or by his name.</content>
public sealed partial class PlayerInfoManager
{
    private Action<PlayerInfo?>? _detailCallback;

    public bool IsRequestingPlayerDetailInfo => Server.IsAsked(Msg.CSMsgID.ReqPlayerDetailInfo);

    /// <summary>One at a time: another question is not heard until then.</summary>
    /// <param name="callback">Told null when nobody is called so, and nothing when no answer came.</param>
    public void RequestPlayerDetailInfo(string idOrName, Action<PlayerInfo?>? callback = null)
    {
        if (IsRequestingPlayerDetailInfo)
            return;
        _detailCallback = callback;
        var isAnswered = false;
        Server.Ask<Msg.CSRspPlayerDetailInfo>(
            new Msg.CSReqPlayerDetailInfo { IdUsrName = idOrName },
            rsp =>
            {
                var told = Interlocked.Exchange(ref _detailCallback, null);
                if (rsp != null || isAnswered)
                    told?.Invoke(rsp == null ? null : GetPlayerInfo(rsp.Base.Id));
            },
            refused: _ =>
            {
                isAnswered = true;
                return "Fri_Search_None";
            });
    }

    /// <summary>The same without a word to the player, for screens that show how somebody fights.</summary>
    public void FetchPlayerDetailInfo(string id) =>
        Server.Fetch<Msg.CSRspPlayerDetailInfo>(new Msg.CSReqPlayerDetailInfo { IdUsrName = id }, done: null);

    /// <summary>Whoever asked does not want to know any more.</summary>
    public void CancelRequestPlayerDetailInfo() => _detailCallback = null;

    [OnMessage]
    private void RspPlayerDetailInfo(Msg.CSRspPlayerDetailInfo rsp)
    {
        var card = GetPlayerInfo(rsp.Base.Id);
        card.FillBaseInfo(rsp.Base);
        card.FillStat(rsp.Stat);
        TellFilled(card);
    }
}
