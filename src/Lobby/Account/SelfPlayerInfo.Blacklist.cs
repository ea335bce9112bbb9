namespace Skirmish.Lobby;

/// <content>The players whom this player has blocked.</content>
public sealed partial class SelfPlayerInfo
{
    public readonly Signal BlacklistChangeCallback = new();

    public List<string> Blacklist { get; } = [];

    public uint BlacklistMaxCnt => Tables.CommonCfgInfo.DefriendCount + (PlayerInfo.VipMemberInfo.BaseData?.DefriendCount ?? 0);

    public bool IsBlacklistFull => Blacklist.Count >= BlacklistMaxCnt;

    public void ReqAddToBlacklist(string userId, Action<Msg.CSRspDefriend?>? callback = null)
    {
        if (userId == "")
            return;
        if (IsBlacklistFull)
            LobbyHost.Ui.Tip(Texts.Get("Relation_BL_Full"));
        else
            Server.RequestAndWait(new Msg.CSReqDefriend { Ids = { userId } }, callback);
    }

    public void ReqRemoveFromBlacklist(string userId) => Server.RequestAndWait(new Msg.CSReqDefriendCancel { Ids = { userId } });

    public void UpdateBlacklist() => SortOnlineFirst(Blacklist);

    [AtLogin(LoginStep.Blacklist)]
    private void FillBlacklist(Msg.CSRspLogin login)
    {
        Blacklist.Clear();
        Blacklist.AddRange(login.DefriendList?.Ids ?? []);
    }

    [OnMessage]
    private void RspAddToBlacklist(Msg.CSRspDefriend rsp)
    {
        foreach (var id in rsp.Ids)
            AddOnce(Blacklist, id);
        NotifyBlacklistChange("Relation_AddToBL_Success");
    }

    [OnMessage]
    private void RspRemoveFromBlacklist(Msg.CSRspDefriendCancel rsp)
    {
        Blacklist.RemoveAll(rsp.Ids.Contains);
        NotifyBlacklistChange("Relation_RemoveFromBL_Success");
    }

    private void NotifyBlacklistChange(string key)
    {
        BlacklistChangeCallback.Raise();
        PlayerInfo.NotifyChange();
        LobbyHost.Ui.Tip(Texts.Get(key));
    }
}
