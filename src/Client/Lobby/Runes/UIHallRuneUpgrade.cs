namespace Skirmish.Client;

/// <summary>A charm was improved, and with it the player may have reached another level.</summary>
[ResourceConfig("UI/Popup/UIHallRuneUpgrade")]
public sealed class UIHallRuneUpgrade : UIMenu<UIHallRuneUpgrade>
{
    private const float RuneSliDur = 1.5f;

    public Label Title;
    public Image ImgRuneIcon;
    public Label TxtRuneAttr;
    public LevelRise Rise;

    /// <summary>The pieces that it took, running out.</summary>
    public Slider SliRune;
    public Label TxtRunePro;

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
        UsePieces(Tables.GetRuneUpgrade(rune.Quality, level + 1)?.PieceCount ?? 0);
        Rise.Show(level + 1, [], exp);
    }

    private void UsePieces(uint count)
    {
        Tween.Kill(SliRune);
        SliRune.SceneNode.SetActive(count > 0);
        SliRune.Value = 1;
        Tween.To(SliRune, () => SliRune.Value, left =>
        {
            SliRune.Value = left;
            TxtRunePro.Text = $"{left * count:0}/{count}";
        }, 0, RuneSliDur);
    }

    private void ShowLevel(uint before, uint after)
    {
        Title.Text = SelfPlayerInfo.Instance.UserName;
        ImgRuneIcon.Sprite = ResourceManager.Load<Sprite>("kit/charms");
        TxtRuneAttr.Text = "";
        UsePieces(0);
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
