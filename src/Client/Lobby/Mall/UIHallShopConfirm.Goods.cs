namespace Skirmish.Client;

/// <content>Opens the popup for each kind of item.</content>
public sealed partial class UIHallShopConfirm
{
    private static ShopMgr Shop => ShopMgr.Instance;

    public static void ShowBuyGift(MallGiftData mgd)
    {
        if (mgd is MallGiftDataBase { IsOwned: true } owned)
            ShowGift(owned.Awards, owned.Name, owned.Des);
        else if (mgd.IsSoldOut)
            UIPopupTips.ShowLocalized("MallPrompt_TimesLimit");
        else if (!mgd.CanShow())
            UIPopupTips.ShowLocalized("MallPrompt_TimeOut");
        else if (SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Level) < mgd.ShopBaseData.LimitLevel)
            UIPopupTips.ShowLocalized("MallPrompt_LvNot");
        else
            Open(Purchase.Of(mgd));
    }

    /// <summary>Shows the contents of an item without offering it for sale.</summary>
    public static void ShowGift(IEnumerable<Msg.Award> awds, string title, string des = "") =>
        Open(Purchase.ContentsOnly(title, awds, des));

    /// <param name="id">Id of a role or a skin.</param>
    /// <param name="tokenType">The only currency to offer. Null offers all.</param>
    public static void ShowBuyRoleSkin(uint id, Msg.ITEMTYPE tokenType = Msg.ITEMTYPE.Null)
    {
        if (RoleDataMgr.Instance.GetRoleDataById(id) is { } role)
            ShowOwnedOrBuy(role.IsOwn, id, () => Open(Purchase.Of(role), tokenType));
        else if (SkinDataMgr.Instance.GetSkinDataBySkinId(id) is not { } skin)
            return;
        else if (!skin.IsRealOwn && RoleDataMgr.Instance.GetRoleDataById(skin.RoleId) is not { CanUse: true })
            Refuse(skin, "MallPrompt_NeedRole");
        else if (skin is { IsRealOwn: false, IsTimeLimitValid: false })
            Refuse(skin, skin.IsUnreached ? "Role_Skin_TL_Unreached" : "Role_Skin_TL_Expired");
        else
            ShowOwnedOrBuy(skin.IsRealOwn, id, () => Open(Purchase.Of(skin), tokenType));
    }

    public static void ShowDiamondBuyGold(Msg.DiamondBuyMoneyData md) => Open(new(
        md.Desc, () => md.Consumes, (currency, _, _) => Shop.ReqDiamondBuyGold(md.Id, currency))
    {
        Picture = ShelfItems.Of(md).Picture, Contents = md.Awards,
    });

    /// <summary>Shows the benefits and awards of a VIP level.</summary>
    public static void ShowBuyVip(Msg.VipData vip)
    {
        var presents = VipLevels.PaymentsFor(vip)?.BaseData?.Awards ?? [];
        Open(Purchase.ContentsOnly($"VIP {vip.Level}", presents, string.Join("\n", VipLevels.Perks(vip))) with
        {
            Picture = VipLevels.FrameOf(vip.Level),
        });
    }

    /// <summary>The offer for reaching a new league rank, for real money.</summary>
    public static void ShowRankOffer(Msg.ChargeData charge) =>
        Open(Purchase.ContentsOnly(charge.Desc, ShelfItems.ContentsOf(charge), "") with
        {
            Picture = ShelfItems.OfRankOffer(charge, remain: 0).Picture,
            Charge = () => Shop.DanGiftData == charge ? charge : null,
            Remaining = () => (Shop.DanGiftData == charge ? Shop.GetDanGiftRemainTime() : 0, "CommonRemain"),
        });

    public static void ShowBuyVP(Msg.WeekValuablePackageData package)
    {
        if (Shop.IsVPBought(package.Id))
            UIPopupTips.ShowLocalized("MallPrompt_TimesLimit");
        else
            Open(new(ShelfItems.Of(package).Name, () => package.Consumes, (currency, _, _) => Shop.ReqBuyVP(package.Id, currency))
            {
                Des = $"{Texts.Get("Shop_BC_VP_Prompt")}\n{Purchase.Describe(package.BoxId)}",
                Picture = AwardIcons.ChestOf(package.BoxId, open: false),
                Contents = Shop.GetGoldData(package.DiamondBuyMoneyId)?.Awards ?? [],
            });
    }

    public static void ShowBuyGoldChest(uint chestId, uint goldFee) =>
        ShowChest(chestId, [new() { Type = Msg.ITEMTYPE.Money, Para = { (int)goldFee } }], () => Shop.ReqBuyGoldChest());

    /// <summary>The price depends on the player's league rank.</summary>
    public static void ShowRuneChest()
    {
        if (DanDataMgr.Instance.GetSelfDanData() is { } dan)
            ShowChest(Tables.CommonCfgInfo.CrystalBoxId, dan.BaseData.Consumes, () => RuneDataMgr.Instance.ReqOpenRuneChest());
    }

    public static void ShowBuyRune(Msg.DayCrystalItem dci)
    {
        Open(new(
            Tables.GetRune(dci.Id)?.Name ?? "", () => dci.IsBuy ? [] : [ShelfItems.PriceOf(dci)],
            (_, _, _) => Shop.ReqBuyDayRune(dci.Id))
        {
            Des = Tables.GetRune(dci.Id)?.Desc ?? "",
            Contents = [new() { Type = Msg.ITEMTYPE.Crystal, Para = { (int)dci.Id, (int)dci.Count } }],
        });
    }

    /// <summary>Replaces the daily charms.</summary>
    public static void ShowRefreshRune()
    {
        if (Shop.DRRefCnt >= Shop.DRRefMax || Shop.GetDRRefFeeConsume() is not { } price)
            UIPopupTips.ShowLocalized("MallPrompt_RefCntLimit");
        else
            Open(new(Texts.Get("Mall_Refresh"), () => [price], (currency, _, _) => Shop.ReqRefreshDayRune(currency))
            {
                Des = Texts.Get("Mall_Refresh_Des"), Picture = FunctionSkip.GetPicture(eFunSkipType.Rune),
            });
    }

    /// <summary>Offers pieces of a fighter or an outfit, with a chance to win the complete one.</summary>
    public static void ShowBuyRoleSkinChip(Msg.LOTTERYTYPE buyType)
    {
        if (Shop.GetPieceLottery(buyType) is not { } lottery)
            return;
        var prizeId = lottery.LotteryAwards.SelectMany(entry => entry.Awards)
            .FirstOrDefault(award => award.Type is Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin) is { } award ? (uint)award.Para[0] : 0;
        Open(new(NameOf(lottery), () => lottery.Consumes, (_, _, _) => Shop.ReqBuyRoleSkinChip(buyType))
        {
            Des = DescribeChance(lottery),
            Contents = lottery.Awards,
            Role = Tables.GetRoleInfo(prizeId) == null ? SkinIds.RoleOf(prizeId) : prizeId,
            Skin = Tables.GetRoleInfo(prizeId) == null ? SkinIds.NumberOf(prizeId) : 0,
            PrizeId = prizeId,
        });
    }

    // The guaranteed number of pieces, and the chance of winning in percent.
    private static string DescribeChance(Msg.LotteryPiece lottery)
    {
        var prizes = lottery.LotteryAwards.Where(entry => entry.Awards.Any(award => award.Type is Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin));
        var chance = 100 * prizes.Sum(entry => entry.Weight) / Math.Max(1, lottery.LotteryAwards.Sum(entry => entry.Weight));
        return Texts.Get(
            lottery.Type == Msg.LOTTERYTYPE.RolePiece ? "Shop_RSC_RCPrompt" : "Shop_RSC_SCPrompt",
            Item.Sum(lottery.Awards, lottery.Awards.FirstOrDefault()?.Type ?? default), chance);
    }

    public static string NameOf(Msg.LotteryPiece lottery) =>
        Texts.Get(lottery.Type == Msg.LOTTERYTYPE.RolePiece ? "Shop_RSC_RCTitle" : "Shop_RSC_SCTitle");

    /// <param name="token">The only currency to offer. Null offers all.</param>
    public static void ShowBuyRoleProp(UseItemData data, Msg.ITEMTYPE token) => Open(
        new(data.BaseData.Name, () => data.Consumes, (currency, count, _) =>
            UseItemMgr.Instance.ReqBuyProp(data.BaseData.Id, count, currency))
        {
            Des = data.BaseData.Desc, Picture = IconSpriteManager.Get(IconSpriteType.UseItem, data.BaseData.Id), MaxCount = 99,
        },
        token);

    private static void ShowChest(uint id, IEnumerable<Msg.Consume> prices, Action buy) => Open(new(
        new ChestData(id).BaseData?.Name ?? "", () => prices, (_, _, _) => buy())
    {
        Des = Purchase.Describe(id), Picture = AwardIcons.ChestOf(id, open: false),
    });

    // The player can still look at the outfit.
    private static void Refuse(SkinData skin, string reason)
    {
        if (!UIHallRoleInfoDetail.HasInstance)
            UIPopupRoleSkin.Show(skin.SkinId);
        UIPopupTips.ShowLocalized(reason);
    }

    // Opens the fighter's page if the player already owns the item.
    private static void ShowOwnedOrBuy(bool owned, uint id, Action buy)
    {
        if (owned)
            HallState.Go(HallRoleInfoState.Name, id);
        else
            buy();
    }
}
