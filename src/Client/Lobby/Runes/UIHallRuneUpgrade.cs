namespace Skirmish.Client;

/// <summary>A charm was improved, and with it the player may have reached another level.</summary>
[ResourceConfig("UI/Popup/UIHallRuneUpgrade")]
public sealed class UIHallRuneUpgrade : UIMenu<UIHallRuneUpgrade>
{
    public Label Title;
    public Image ImgRuneIcon;
    public Label TxtRuneAttr;
    public LevelRise Rise;

    /// <summary>Charms that can be found from this level on.</summary>
    public SceneNode ObjUnlockRune;
    public RowList Runes;

    /// <param name="curLv">The level before.</param>
    /// <param name="addPlayerExp">What the player has learned by it.</param>
    public static void ShowRuneUpgrade(uint runeId, uint curLv, uint addPlayerExp) =>
        ShowPopup().Show(new RuneData(runeId), curLv, addPlayerExp);

    /// <summary>As soon as nothing else is open. Nothing is shown if he is still at that level.</summary>
    /// <param name="curGenLv">The level before.</param>
    public static void ShowRuneGenLvUpgrade(uint curGenLv)
    {
        RuneDataMgr.Instance.NeedShowLevelUp = false;
        var level = RuneDataMgr.Instance.GenLv;
        if (curGenLv < level)
            UIPopupManager.Instance.WaitAllPopupClose(() => ShowPopup().ShowLevel(curGenLv, level));
    }

    private void Show(RuneData rune, uint level, uint exp)
    {
        Title.Text = rune.Name;
        ImgRuneIcon.Sprite = IconSpriteManager.Get(IconSpriteType.RuneIcon, rune.ID);
        var res = Crystal.GetCrystalRes(rune.ID);
        TxtRuneAttr.Text = res == null ? ""
            : $"{res.GetLocalizedDesc((int)level)}\n{Texts.Get("Common_Cur_Lv")}{res.GetLocalizedDesc((int)level + 1)}";
        ObjUnlockRune.SetActive(false);
        Rise.Show(level + 1, [], exp);
    }

    private void ShowLevel(uint before, uint after)
    {
        Title.Text = SelfPlayerInfo.Instance.UserName;
        ImgRuneIcon.Sprite = ResourceManager.Load<Sprite>("kit/charms");
        TxtRuneAttr.Text = "";
        var found = Tables.GetOpenRunes(after).Except(Tables.GetOpenRunes(before))
            .OrderBy(row => row.Quality).ThenBy(row => row.Id).Select(row => new RuneData(row.Id)).ToList();
        ObjUnlockRune.SetActive(found.Count > 0);
        Runes.Fill(found, (UIRuneItemBase item, RuneData rune) => item.Init(rune));
        Rise.Show(after, Bonus.OfPlayer(before, after), 0);
    }

    [Control]
    private void OnClickClose()
    {
        if (!Rise.Skip())
            Close();
    }
}
