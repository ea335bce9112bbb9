namespace Skirmish.Client;

/// <summary>A rank: from how many medals on, and which charms it brings.</summary>
public sealed class UIHallDanItem : Component
{
    public Image ImgDanIcon;
    public Label TxtDanName;
    public Label TxtMedalCount;

    /// <summary>The player is not there yet.</summary>
    public SceneNode ObjUnreach;
    public RowList Runes;
    public SceneNode ComingSoon;

    public void InitByDanData(DanData dd)
    {
        ImgDanIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, dd.DanLv);
        TxtDanName.Text = dd.BaseData.Name;
        TxtMedalCount.Text = $"{dd.BaseData.Score}+";
        ObjUnreach.SetActive(SelfPlayerInfo.Instance.PlayerInfo.DanLv < dd.DanLv);
        var runes = dd.UnlockRunes.Select(id => new RuneData(id)).ToList();
        Runes.Fill(runes, (UIRuneItemBase item, RuneData rune) => item.Init(rune));
        ComingSoon.SetActive(runes.Count == 0);
    }
}
