namespace Skirmish.Client;

/// <content>The fighter's outfits, and the buttons to buy, wear and upgrade.</content>
public sealed partial class UIHallRoleInfoDetail
{
    public ScrollView SRSkin;
    public RowList Skins;

    /// <summary>The rarity and the bonuses of the selected outfit.</summary>
    public Label TxtSkinAttrs;
    public RowList Prices;
    public SceneNode BtnEquip;

    /// <summary>Opens the place where the fighter or outfit can be obtained.</summary>
    public SceneNode BtnLottery;
    public Label TxtLottery;
    public SceneNode BtnUpgrade;
    public Label TxtUpgradeTitle;
    public Label TxtUpgradeFee;

    /// <summary>The remaining time, or why no action is possible. TxtSale is used instead if there are prices.</summary>
    public Label TxtPrompt;
    public Label TxtSale;

    // Stored as an id, because each login creates new data objects.
    private uint _skinId;

    private SkinData Skin => SkinDataMgr.Instance.GetSkinDataBySkinId(_skinId)!;

    private bool CanWear => Role.CanUse && Skin is { IsOwn: true, IsUse: false };

    private bool HasPrices => Prices.SceneNode.GetBelow<UIBuyButton>() != null;

    /// <summary>
    /// What can be bought here: the fighter if the player cannot use it, otherwise the selected outfit. With a fighter on trial, the
    /// default outfit stands for the fighter. Null if there is nothing to buy. Also null if the player can put on the outfit, because that
    /// button is in the same place.
    /// </summary>
    private GoodsBuyData? Offer => CanWear ? null
        : !Role.CanUse || (!Role.IsOwn && Skin.IsDefaultSkin) ? Role
        : Skin is { IsRealOwn: false, IsTimeLimitValid: true } ? Skin
        : null;

    private static string DescribeSkin(SkinData skin)
    {
        var bonuses = Bonus.OfSkin(skin).ToList();
        return $"<b>{Texts.Get($"Role_Skin_Qua_{skin.Quality}")}</b>   "
            + (bonuses.Count > 0 ? string.Join("   ", bonuses) : Texts.Get("Role_13_2"));
    }

    private void RefreshSkin()
    {
        var skins = SkinDataMgr.Instance.GetSkinListByRoleId(RoleId);
        Skins.Fill(skins, (UISkinIcon icon, SkinData skin) => icon.SetSkinData(skin, skin.SkinId == Skin.SkinId, OnClickSkinItem));
        TxtSkinAttrs.Text = DescribeSkin(Skin);
    }

    // Scrolls to the selected outfit.
    private void ScrollToSkin()
    {
        var skins = SkinDataMgr.Instance.GetSkinListByRoleId(RoleId);
        Arrangement.Run(SRSkin.SceneNode);
        SRSkin.CenterOn(new((skins.IndexOf(Skin) + 0.5f) / Math.Max(1, skins.Count) * SRSkin.Content!.Size.X, 0));
    }

    private void OnClickSkinItem(SkinData skin)
    {
        _skinId = skin.SkinId;
        RefreshContent();
    }

    private void RefreshButtons()
    {
        var source = RoleSource.Of(Offer);
        BtnLottery.SetActive(source != null);
        TxtLottery.Text = source?.Name ?? "";
        Prices.Fill(
            source == null && Offer != null ? Offer.Consumes : [],
            (UIBuyButton button, Msg.Consume price) => button.Show(price, Buy, isConfirmed: true));
        BtnEquip.SetActive(CanWear);
        BtnUpgrade.SetActive(Role.CanUpgrade && Skin.IsUse && source == null && !HasPrices);
        TxtUpgradeTitle.Text = Texts.Get("Role_ToLevel", Role.Lv + 1);
        TxtUpgradeFee.Text = Util.NumberToString(Util.GetFee(Role.LvUpConsume.FirstOrDefault(), out _));
        TxtUpgradeFee.Color = AwardConsumeHandler.CheckCanConsume(Role.LvUpConsume, showTips: false) ? Theme.Ink : Theme.Cherry;
        RefreshPrompt();
    }

    private void RefreshPrompt()
    {
        if (RoleId == 0)
            return;
        var note = Role.IsExperiencing ? Texts.Get("Role_Exp_RoleCardPrompt", FormatRemaining(Role.ExpEndTime))
            : Skin.IsExperiencing ? Texts.Get("Role_Exp_SkinCardPrompt", FormatRemaining(Skin.ExpEndTime))
            : !Role.CanUse && !Skin.IsDefaultSkin ? Texts.Get("Role_First")
            : Skin is { IsRealOwn: false, IsTimeLimit: true } ? DescribeSale(Skin)
            : Role is { IsOwn: true, CanUpgrade: false } ? Texts.Get("Role_27")
            : "";
        (TxtPrompt.Text, TxtSale.Text) = HasPrices ? ("", note) : (note, "");
    }

    private static string DescribeSale(SkinData skin) =>
        skin.IsUnreached ? Texts.Get("Role_Skin_TL_Unreached")
        : skin.IsExpired ? Texts.Get("Role_Skin_TL_Expired")
        : Texts.Get("Role_Skin_TL_Prompt", Util.TimeToString(skin.RemainTime, 2, bSimple: false));

    private static string FormatRemaining(long end) =>
        Util.TimeToString((uint)ServerClock.Instance.GetSvrLeftTime(end), 2, bSimple: false);

    private void Buy(Msg.ITEMTYPE currency) => UIHallShopConfirm.ShowBuyRoleSkin(Offer == Role ? RoleId : Skin.SkinId, currency);

    [Control]
    private void OnClickUse() => SkinDataMgr.Instance.ReqUseSkin(Skin.SkinId, rsp =>
    {
        if (rsp != null)
            UIPopupTips.ShowLocalized("Skin_Use_Success");
    });

    [Control]
    private void OnClickLottery() => RoleSource.Of(Offer)?.Go();

    [Control]
    private void OnClickRoleUpgrade() => RoleUpgrade.Request(Role);
}
