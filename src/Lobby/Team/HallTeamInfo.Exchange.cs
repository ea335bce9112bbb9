namespace Skirmish.Lobby;

/// <content>Requests to swap seats.</content>
public sealed partial class HallTeamInfo
{
    private readonly List<CustomExchangeSlot> _reqExcList = [];

    /// <summary>Seconds that a player has to answer a request. Set by the server.</summary>
    public static int CustomChgSlotWaitTime { get; private set; } = 15;

    /// <summary>The player takes part in a request that has not expired.</summary>
    public bool IsExcBusy(string usrid) => GetReqExcData(usrid) is { RemainTime: > 0 };

    public CustomExchangeSlot? GetReqExcData(string usrid) => _reqExcList.Find(request => request.ContainerUserId(usrid));

    public void ClearAllReqExcData()
    {
        _reqExcList.Clear();
        InfoChangeCallback.Raise();
    }

    private void ClearReqExcData(params string?[] usrids) =>
        _reqExcList.RemoveAll(request => usrids.Any(id => id != null && request.ContainerUserId(id)));

    private void AddExchange(string requester, string holder, long reqTime)
    {
        ClearReqExcData(requester, holder);
        _reqExcList.Add(new(requester, holder, reqTime));
    }

    [OnMessage]
    private void NtfReqExcSlot(Msg.CSNtfRequestChangeSlot request)
    {
        AddExchange(request.Requester, request.Approver, request.Ts);
        InfoChangeCallback.Raise();
    }

    // Despite its name, this handles refused requests.
    [OnMessage]
    private void NtfAcceptExcSlot(Msg.CSNtfRejectChangeSlot refusal)
    {
        if (GetReqExcData(refusal.Id)?.requester == Self.UserId)
            LobbyHost.Ui.Tip(Texts.Get("PvpExcRefuse"));
        ClearReqExcData(refusal.Id);
        InfoChangeCallback.Raise();
    }
}
