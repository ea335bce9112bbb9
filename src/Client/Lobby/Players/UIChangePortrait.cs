namespace Skirmish.Client;

/// <summary>Lets the player choose a portrait and a portrait frame.</summary>
[ResourceConfig("UI/Popup/UIChangePortrait")]
public sealed class UIChangePortrait : UIMenu<UIChangePortrait>
{
    public TabButtonGroup Tabs;
    public RowList Icons;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>VIP frames have an id for each level, but are shown as a single entry.</summary>
    private static uint CurrentFrame => Math.Min(Self.PlayerInfo.PictureFrameId, PlayerInfo.VipFrame);

    protected override void Initialize()
    {
        Tabs.OnSwitch(Refresh);
        this.Watch(Refresh, Self.PlayerInfo.ChangeCallback);
    }

    // Hides portraits of outfits that are not available yet, and those reserved for alpha testers.
    private static bool IsOffered(Msg.HeadPicData portrait)
    {
        if (Self.HasPortrait(portrait.Id))
            return true;
        if (portrait.Type != Msg.HEADPICGETTYPE.BuySkin)
            return portrait.Type != Msg.HEADPICGETTYPE.AlphaTest;
        return SkinDataMgr.Instance.GetSkinBaseInfoByHeadId(portrait.Id) is not { } row
            || (SkinDataMgr.Instance.GetSkinDataBySkinId(row.Id)?.CanShow() != false
                && RoleDataMgr.Instance.GetRoleDataById(SkinIds.RoleOf(row.Id))?.CanShow() != false);
    }

    private void Refresh()
    {
        if (Tabs.CurIndex == 1)
            ShowFrames();
        else
            ShowPortraits();
    }

    private void ShowFrames()
    {
        var frames = Tables.HeadPicFrameDatas.Datas.Select(frame => frame.Id).Where(id => id <= PlayerInfo.VipFrame);
        Icons.Fill(
            frames.OrderByDescending(Self.HasPictureFrame).ThenBy(id => id),
            (UIPortraitIcon icon, uint id) => icon.Initialize(Msg.ITEMTYPE.HeadPicFrame, id, id == CurrentFrame, OnClickPicFrameIcon));
    }

    private void ShowPortraits()
    {
        var portraits = Tables.HeadPicDatas.Datas.Where(IsOffered).Select(portrait => portrait.Id);
        Icons.Fill(
            portraits.OrderByDescending(Self.HasPortrait).ThenBy(id => id),
            (UIPortraitIcon icon, uint id) =>
                icon.Initialize(Msg.ITEMTYPE.HeadPic, id, id == Self.PlayerInfo.PortraitId, OnClickHeadPicIcon));
    }

    private void OnClickHeadPicIcon(uint id)
    {
        if (id == Self.PlayerInfo.PortraitId)
            ShowExpiry(Self.GetPortraitTimeLimit(id));
        else
            Self.ChangePortraitReq(id, rsp => ShowExpiryLater(rsp != null, Self.GetPortraitTimeLimit(id)));
    }

    private void OnClickPicFrameIcon(uint id)
    {
        if (id == CurrentFrame)
            ShowExpiry(Self.GetPictureFrameLimit(id));
        else
            Self.ChangePicFrameReq(id, rsp => ShowExpiryLater(rsp != null, Self.GetPictureFrameLimit(id)));
    }

    // Delayed, so that the confirmation of the change can be read first.
    private void ShowExpiryLater(bool isChanged, long end)
    {
        if (isChanged && this)
            Delay(() => ShowExpiry(end), after: 1);
    }

    private static void ShowExpiry(long end)
    {
        if (end > 0 && ServerClock.Instance.GetSvrDateTime(end) is var date)
            UIPopupTips.Show(Texts.Get("RoleIconChg_TimeLimit", date.Year, date.Month, date.Day));
    }
}
