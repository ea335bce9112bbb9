namespace Skirmish.Client;

/// <summary>One of the top three players, on the podium.</summary>
public sealed class RankBlock : Component
{
    public Image Portrait;
    public Image Frame;
    public Label TxtName;
    public Label TxtValue;

    private RankEntry? _entry;

    public void Show(RankEntry? entry)
    {
        _entry = entry;
        Portrait.SceneNode.SetActive(entry != null);
        Frame.SceneNode.SetActive(entry != null);
        TxtName.Text = entry?.Data.Nickname ?? "";
        TxtValue.Text = entry == null ? "" : Util.NumberToString(entry.Data.Para);
        if (entry?.Data is not { } data)
            return;
        Util.SetPortraitContent(Portrait, data.PortraitId);
        UIUtil.RefreshVipInfo(data.VipLvl, data.IsMonthCardUser, data.PicFrameId, Frame, TxtName);
    }

    [Control]
    private void OnClick()
    {
        if (_entry != null)
            UIHallPlayerInfo.Show(_entry.Data.Uid);
    }
}
