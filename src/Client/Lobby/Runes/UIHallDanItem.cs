namespace Skirmish.Client;

/// <summary>A league rank with its minimum points and the charms that it unlocks.</summary>
public sealed class UIHallDanItem : Component
{
    public Image ImgDanIcon;
    public Label TxtDanName;
    public Label TxtMedalCount;

    /// <summary>Shown if the player has not reached it yet.</summary>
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
