namespace Skirmish.Client;

/// <summary>A level, and the charms that can be found from there on.</summary>
public sealed class UIHallRuneTJItem : Component
{
    public Label TxtTitle;
    public RowList Runes;

    /// <summary>The player is not there yet.</summary>
    public SceneNode ObjUnreached;

    public void Init(uint lv, List<RuneData> runes)
    {
        TxtTitle.Text = Texts.Get("RuneTJ_Unlock_Lv", lv);
        ObjUnreached.SetActive(RuneDataMgr.Instance.GenLv < lv);
        Runes.Fill(runes, (UIRuneItemBase item, RuneData rune) => item.Init(rune));
    }
}
