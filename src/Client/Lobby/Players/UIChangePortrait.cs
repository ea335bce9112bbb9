namespace Skirmish.Client;

/// <summary>The player chooses how others see him: a portrait, and a frame around it.</summary>
[ResourceConfig("UI/Popup/UIChangePortrait")]
public sealed class UIChangePortrait : UIMenu<UIChangePortrait>
{
    public TabButtonGroup Tabs;
    public RowList Icons;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void Initialize()
    {
        Tabs.OnSwitch(Refresh);
        this.Watch(Refresh, Self.PlayerInfo.ChangeCallback);
    }

    // Those of outfits that nobody can have yet are a surprise, and some were only for the first players.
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
            Icons.Fill(
                Tables.HeadPicFrameDatas.Datas.Where(frame => frame.Id <= PlayerInfo.VipFrame)
                    .OrderByDescending(frame => Self.HasPictureFrame(frame.Id)).ThenBy(frame => frame.Id),
                (UIPortraitIcon icon, Msg.HeadPicFrameData frame) => icon.Initialize(
                    Msg.ITEMTYPE.HeadPicFrame, frame.Id, Math.Min(Self.PlayerInfo.PictureFrameId, PlayerInfo.VipFrame) == frame.Id, OnClickPicFrameIcon));
        else
            Icons.Fill(
                Tables.HeadPicDatas.Datas.Where(IsOffered)
                    .OrderByDescending(portrait => Self.HasPortrait(portrait.Id)).ThenBy(portrait => portrait.Id),
                (UIPortraitIcon icon, Msg.HeadPicData portrait) => icon.Initialize(
                    Msg.ITEMTYPE.HeadPic, portrait.Id, Self.PlayerInfo.PortraitId == portrait.Id, OnClickHeadPicIcon));
    }

    private void OnClickHeadPicIcon(uint id)
    {
        if (id == Self.PlayerInfo.PortraitId)
            TellEnd(Self.GetPortraitTimeLimit(id));
        else
            Self.ChangePortraitReq(id, rsp => TellEndSoon(rsp != null, Self.GetPortraitTimeLimit(id)));
    }

    private void OnClickPicFrameIcon(uint id)
    {
        if (id == Math.Min(Self.PlayerInfo.PictureFrameId, PlayerInfo.VipFrame))
            TellEnd(Self.GetPictureFrameLimit(id));
        else
            Self.ChangePicFrameReq(id, rsp => TellEndSoon(rsp != null, Self.GetPictureFrameLimit(id)));
    }

    // First he reads that he wears it.
    private void TellEndSoon(bool isWorn, long end)
    {
        if (isWorn && this)
            Delay(() => TellEnd(end), after: 1);
    }

    private static void TellEnd(long end)
    {
        if (end > 0 && Self.GetSvrDateTime(end) is var date)
            UIPopupTips.Show(Texts.Get("RoleIconChg_TimeLimit", date.Year, date.Month, date.Day));
    }
}
