namespace Skirmish.Client;

/// <content>The selected charm, with its effects at the current and the next level.</content>
public sealed partial class UIHallRune
{
    public SceneNode ObjRune;
    public Image ImgIcon;
    public Label TxtName;
    public Label TxtAttrCur;
    public Label TxtAttrNext;
    public Slider SliPro;
    public Label TxtPro;

    /// <summary>Experience that the player would gain by the upgrade.</summary>
    public Label TxtAppExpValue;
    public Button BtnUpgrade;
    public Label TxtFee;
    public SceneNode BtnEquip;
    public Label TxtBtnEquip;

    private void RefreshRune()
    {
        var rune = Runes.GetRuneDataById(_selectRune);
        ObjRune.SetActive(rune != null);
        BtnEquip.SetActive(rune != null);
        BtnUpgrade.SceneNode.SetActive(rune?.Upgrade != null);
        TxtBtnEquip.Text = Texts.Get(Page.GetPlaceByUsedID(_selectRune) == 0 ? "Common_Puton" : "Common_Putoff");
        if (rune == null)
            return;

        var (res, next) = (Crystal.GetCrystalRes(rune.ID), rune.Upgrade);
        ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.RuneIcon, rune.ID);
        TxtName.Text = $"{rune.Name} · {Texts.Get($"Rune_Qua_{(int)rune.Quality}")} · {Texts.Get("Common_Lv_1", rune.Lv)}";
        TxtAttrCur.Text = res?.GetLocalizedDesc((int)rune.Lv) ?? "";
        TxtAttrNext.Text = DescribeNext(rune, res);
        SliPro.Value = next == null ? 1 : Math.Min(1, (float)rune.ChipCount / next.PieceCount);
        TxtPro.Text = next == null ? Texts.Get("Role_Max") : $"{rune.ChipCount}/{next.PieceCount}";
        TxtAppExpValue.Text = next == null ? "" : Texts.Get("Rune_Teaches", next.AddExp);
        var fee = Util.GetFeeConsume(next?.Consumes ?? [], Msg.ITEMTYPE.Money);
        TxtFee.Text = Util.NumberToString(Util.GetFee(fee, out _));
        TxtFee.Color = AwardConsumeHandler.CheckCanConsume(next?.Consumes, showTips: false) ? Theme.Ink : Theme.Cherry;
    }

    // The game types in which the charm has no effect are listed first, because they matter more than the next level.
    private static string DescribeNext(RuneData rune, CrystalRes? res)
    {
        var next = rune.Upgrade == null || res == null ? "" : Texts.Get("Common_Next_Lv") + res.GetLocalizedDesc((int)rune.Lv + 1);
        if (res is not { ForbidModes.Length: > 0 })
            return next;
        var modes = res.ForbidModes.Select(mode => Texts.Get($"GameMode_{(int)mode}"));
        return $"{Texts.Get("Rune_Forbid_Mode")}{string.Join(", ", modes)}\n{next}";
    }

    [Control]
    private void OnClickUpgrade()
    {
        if (Runes.GetRuneDataById(_selectRune) is not { Upgrade: { } next } rune)
            return;
        if (!rune.HasEnoughChipToUpgrade)
        {
            UIPopupTips.Show(Texts.Get("Rune_Not_Enough", rune.Name));
            return;
        }
        if (!Payment.IsCovered(next.Consumes))
            return;

        var level = Runes.GenLv;
        Runes.ReqUpgradeRune(rune.ID, rsp =>
        {
            if (rsp == null)
                return;
            UIHallRuneUpgrade.ShowRuneUpgrade(rune.ID, rune.Lv - 1, rsp.AddExp);
            UIHallRuneUpgrade.ShowRuneGenLvUpgrade(level);
        });
    }
}
