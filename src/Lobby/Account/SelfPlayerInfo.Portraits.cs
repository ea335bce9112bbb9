namespace Skirmish.Lobby;

/// <content>The player's portraits and picture frames.</content>
public sealed partial class SelfPlayerInfo
{
    private const uint DefaultPortrait = 1;

    private readonly OwnedPictures _headIds = new();

    // All VIP frames are stored under one ID. Which of them is shown depends on the VIP level.
    private readonly OwnedPictures _pictureFrameIds = new();

    public List<uint> HasIds => _headIds.ValidIds;

    public List<uint> HasPicFrameIds => _pictureFrameIds.ValidIds;

    public bool HasPortrait(uint portraitId) => _headIds.Has(portraitId);

    public bool HasPictureFrame(uint pictureFrameId) => _pictureFrameIds.Has(Math.Min(pictureFrameId, PlayerInfo.VipFrame));

    public bool IsTimeLimit(uint portraitId) => GetPortraitTimeLimit(portraitId) > 0;

    /// <summary>In server time; 0 if there is no limit.</summary>
    public long GetPortraitTimeLimit(uint portraitId) => _headIds.GetEndTime(portraitId);

    public long GetPictureFrameLimit(uint picFrameId) => _pictureFrameIds.GetEndTime(picFrameId);

    public void ChangePortraitReq(uint portraitId, Action<Msg.CSRspHeadPicSet?>? callback = null) =>
        Server.Request(new Msg.CSReqHeadPicSet { HeadPic = portraitId }, callback);

    public void ChangePicFrameReq(uint picFrameId, Action<Msg.CSRspHeadPicFrameSet?>? callback = null) =>
        Server.Request(new Msg.CSReqHeadPicFrameSet { Id = Math.Min(picFrameId, PlayerInfo.VipFrame) }, callback);

    private void RegisterPortraits()
    {
        ItemStorage.Register(
            Msg.ITEMTYPE.HeadPic, id => _headIds.HasPermanent((uint)id) ? 1 : 0, item => AddHeadId((uint)item.Id, item.EndTime));
        ItemStorage.Register(
            Msg.ITEMTYPE.HeadPicFrame, id => _pictureFrameIds.HasPermanent(Math.Min((uint)id, PlayerInfo.VipFrame)) ? 1 : 0,
            item => AddPictureFrame((uint)item.Id, item.EndTime));
    }

    internal void AddHeadId(uint id, long endTime) => _headIds.Add(id, endTime);

    internal void AddPictureFrame(uint id, long endTime) => _pictureFrameIds.Add(Math.Min(id, PlayerInfo.VipFrame), endTime);

    [AtLogin(LoginStep.Portraits)]
    private void FillPortraits(Msg.CSRspLogin login)
    {
        _headIds.Add(login.HeadPicList, bClear: true);
        _pictureFrameIds.Add(login.HeadPicFrameList, bClear: true);
    }

    [OnMessage]
    private void RspChangePortrait(Msg.CSRspHeadPicSet rsp)
    {
        SetPortrait(rsp.HeadPic);
        LobbyHost.Ui.Tip(Texts.Get("RoleIconChanged"));
    }

    [OnMessage]
    private void NtfHeadPortraitChg(Msg.CSNtfHeadPic portrait) => SetPortrait(portrait.Id);

    [OnMessage]
    private void RspChangePicFrame(Msg.CSRspHeadPicFrameSet rsp)
    {
        PlayerInfo.PictureFrameId = rsp.Id;
        PlayerInfo.NotifyChange();
        LobbyHost.Ui.Tip(Texts.Get("RolePicFrameIconChanged"));
    }

    private void SetPortrait(uint portrait)
    {
        PlayerInfo.PortraitId = portrait;
        PlayerInfo.NotifyChange();
    }

    // Replaces an expired portrait with a permanent one, if the player has any.
    private void UpdatePortrait()
    {
        var current = PlayerInfo.PortraitId;
        if (!IsTimeLimit(current) || HasPortrait(current))
            return;
        var next = HasPortrait(DefaultPortrait) ? DefaultPortrait : _headIds.FirstPermanent() ?? current;
        if (next != current)
            SetPortrait(next);
    }
}
