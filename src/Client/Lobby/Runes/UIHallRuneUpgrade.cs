using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows the new level of a charm, or of the player.</summary>
[ResourceConfig("UI/Popup/UIHallRuneUpgrade")]
public sealed class UIHallRuneUpgrade : UIMenu<UIHallRuneUpgrade>
{
    private const float RuneSliDur = 1.5f;
    private const float UnlockInterval = 0.25f;

    public Label Title;
    public Image ImgRuneIcon;
    public Label TxtRuneAttr;
    public LevelRise Rise;

    /// <summary>Animates the used pieces.</summary>
    public Slider SliRune;
    public Label TxtRunePro;

    /// <summary>The charms unlocked by the player's new level.</summary>
    public SceneNode ObjUnlockRune;
    public RowList Runes;

    /// <summary>Played while the pieces are used up.</summary>
    public string AudioRunePro = "AbRes/Audio/UI/ui_collect_num1";

    /// <summary>Played for a new level of the player. Charms have the default sound of <see cref="LevelRise"/>.</summary>
    public string AudioGenUp = "AbRes/Audio/UI/ui_hero_levelup";

    private uint _sound;

    /// <param name="curLv">The previous level.</param>
    /// <param name="addPlayerExp">Experience that the player gained by the upgrade.</param>
    public static void ShowRuneUpgrade(uint runeId, uint curLv, uint addPlayerExp) =>
        ShowPopup().Show(new RuneData(runeId), curLv, addPlayerExp);

    /// <summary>Shows the player's new level when all other popups are closed. Does nothing if the level has not changed.</summary>
    /// <param name="curGenLv">The previous level.</param>
    public static void ShowRuneGenLvUpgrade(uint curGenLv)
    {
        RuneDataMgr.Instance.NeedShowLevelUp = false;
        var level = RuneDataMgr.Instance.GenLv;
        if (curGenLv < level)
            UIPopupManager.Instance.WaitAllPopupClose(() => ShowPopup().ShowLevel(curGenLv, level));
    }

    // Needed because Escape can close the popup during the animation.
    protected override void OnInvisable() => StopSound();

    private void StopSound() => AudioManager.Instance.StopSound(_sound);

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
        SliRune.SceneNode.SetActive(count > 0);
        if (count == 0)
            return;
        SliRune.Value = 1;
        _sound = AudioManager.Instance.PlayLoopSound(AudioRunePro);
        Tween.To(SliRune, () => SliRune.Value, fraction =>
        {
            SliRune.Value = fraction;
            TxtRunePro.Text = $"{fraction * count:0}/{count}";
        }, 0, RuneSliDur).OnComplete(StopSound);
    }

    private void ShowLevel(uint before, uint after)
    {
        Title.Text = SelfPlayerInfo.Instance.UserName;
        ImgRuneIcon.Sprite = ResourceManager.Load<Sprite>("kit/charms");
        TxtRuneAttr.Text = "";
        UsePieces(0);
        var unlocked = Tables.GetOpenRunes(after).Except(Tables.GetOpenRunes(before))
            .OrderBy(row => row.Quality).ThenBy(row => row.Id).Select(row => new RuneData(row.Id)).ToList();
        ObjUnlockRune.SetActive(false);
        Runes.Fill(unlocked, (UIRuneItemBase item, RuneData rune) => item.Init(rune));
        Rise.AudioLevel = AudioGenUp;
        Rise.Show(after, Bonus.OfPlayer(before, after), 0);
        if (unlocked.Count > 0)
            StartRoutine(ShowUnlocked());
    }

    private IEnumerator ShowUnlocked()
    {
        while (!Rise.Finished)
            yield return null;
        ObjUnlockRune.SetActive(true);
        var charms = Runes.SceneNode.GetAllBelow<UIRuneItemBase>();
        foreach (var charm in charms)
            charm.SceneNode.LocalScale = Vector3.Zero;
        foreach (var charm in charms)
        {
            AudioManager.Instance.PlaySound(Rise.AudioAttr);
            charm.SceneNode.ScaleTo(1, UnlockInterval);
            yield return Wait.Seconds(UnlockInterval);
        }
    }

    [Control]
    private void OnClickClose()
    {
        if (!Rise.Skip())
            Close();
    }
}
