namespace Skirmish.Client;

/// <summary>Converts everything that the shop sells to <see cref="ShelfItem"/>s.</summary>
public static class ShelfItems
{
    // The end of offers that last longer is not shown.
    private const long MaxShownSeconds = 1000 * 86400;

    public static ShelfItem Of(MallGiftData offer)
    {
        var level = SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Level);
        var row = offer.ShopBaseData;
        var owned = offer is MallGiftDataBase { IsOwned: true };
        return new(offer.Name, PictureOf(offer), () => UIHallShopConfirm.ShowBuyGift(offer))
        {
            Prices = offer.Consumes,
            Tag = owned ? Texts.Get("Common_Owned")
                : offer.IsSoldOut ? Texts.Get("Mall_SoldOut")
                : level < row.LimitLevel ? Texts.Get("MallPrompt_LvLimit", row.LimitLevel)
                : PayText(offer.RMBChargeData),
            Note = !offer.IsLimited ? ""
                : Texts.Get($"MallPrompt_TimesLimit_{(int)row.BuyType}") + $": {offer.BoughtCnt}/{row.LimitBuyCount}",
            Remain = owned || offer.IsSoldOut ? 0 : RemainOf(offer).Seconds,
            Rarity = offer.IsRMB ? Rarity.Festive : offer is MallGiftDataBase ? Rarity.Everyday : Rarity.Fine,
            IsNew = offer.IsNew(),
            Discount = owned ? 1 : offer.ShowDiscount,
        };
    }

    public static ShelfItem Of(RoleData role) =>
        new(role.BaseData.Name, RolePictures.FigureOf(role.ID), () => UIHallShopConfirm.ShowBuyRoleSkin(role.ID))
        {
            Prices = role.Consumes,
            Tag = role.IsOwn ? Texts.Get("Common_Owned") : "",
            Note = Texts.Get(role.IsExperiencing ? "Role_OnTrial" : $"RoleType_{(int)role.BaseData.Type}"),
            Remain = role.IsOwn ? 0 : RemainOf(role).Seconds,
            Rarity = Rarity.Legendary,
            IsNew = role.IsNew(),
            Discount = role.IsOwn ? 1 : role.ShowDiscount,
        };

    public static ShelfItem Of(SkinData skin) =>
        new(skin.Title, RolePictures.FigureOf(skin), () => UIHallShopConfirm.ShowBuyRoleSkin(skin.SkinId))
        {
            Prices = skin.Consumes,
            Tag = skin.IsRealOwn ? Texts.Get("Common_Owned")
                : skin.IsTimeLimit && !skin.IsTimeLimitValid ? Texts.Get("MallPrompt_TL")
                : "",
            Note = skin.IsExperiencing ? Texts.Get("Role_OnTrial") : Tables.GetRoleInfo(skin.RoleId)?.Name ?? "",
            Remain = skin.IsRealOwn ? 0 : RemainOf(skin).Seconds,
            Rarity = Rarity.Of(skin.Quality),
            IsNew = skin.IsNew(),
            Discount = skin.IsRealOwn ? 1 : skin.ShowDiscount,
        };

    public static ShelfItem Of(Msg.DayCrystalItem rune) =>
        new(
            Tables.GetRune(rune.Id)?.Name ?? "", IconSpriteManager.Get(IconSpriteType.RuneIcon, rune.Id),
            () => UIHallShopConfirm.ShowBuyRune(rune))
        {
            Prices = [PriceOf(rune)],
            Tag = rune.IsBuy ? Texts.Get("Common_Owned") : "",
            Note = $"× {rune.Count}",
            Rarity = Rarity.Of(Tables.GetRune(rune.Id)?.Quality ?? default),
        };

    /// <summary>The daily gold chest. Its price rises with each purchase of the day.</summary>
    public static ShelfItem OfGoldChest()
    {
        var shop = ShopMgr.Instance;
        var price = new Msg.Consume { Type = Msg.ITEMTYPE.Money, Para = { (int)shop.GSGoldFee } };
        return new(
            new ChestData(shop.GSGoldChestId).BaseData?.Name ?? "", AwardIcons.ChestOf(shop.GSGoldChestId, open: false),
            () => UIHallShopConfirm.ShowBuyGoldChest(shop.GSGoldChestId, shop.GSGoldFee))
        {
            Prices = [price],
            Note = Texts.Get("Mall_ChestsToday", shop.GSTodayBuyTimes),
        };
    }

    public static ShelfItem Of(Msg.WeekValuablePackageData package)
    {
        var bought = ShopMgr.Instance.IsVPBought(package.Id);
        return new(
            Texts.Get("Shop_BC_VP_Title", new ChestData(package.BoxId).BaseData?.Name), AwardIcons.ChestOf(package.BoxId, open: bought),
            () => UIHallShopConfirm.ShowBuyVP(package))
        {
            Prices = package.Consumes,
            Tag = bought ? Texts.Get("Mall_SoldOut") : "",
            Note = Texts.Get("Shop_BC_VP_Money", Util.NumberToString(
                Item.Sum(ShopMgr.Instance.GetGoldData(package.DiamondBuyMoneyId)?.Awards ?? [], Msg.ITEMTYPE.Money))),
            Rarity = Rarity.Festive,
            Discount = bought ? 1 : Util.GetDiscount(package.Consumes[0]),
        };
    }

    /// <summary>A fixed number of pieces, with a chance to win the complete fighter or outfit.</summary>
    public static ShelfItem Of(Msg.LotteryPiece lottery) =>
        new(
            UIHallShopConfirm.NameOf(lottery), lottery.Awards is [var pieces, ..] ? AwardIcons.IconOf(pieces) : null,
            () => UIHallShopConfirm.ShowBuyRoleSkinChip(lottery.Type))
        {
            Prices = lottery.Consumes,
            Note = Texts.Get(lottery.Type == Msg.LOTTERYTYPE.RolePiece ? "MallChip_ExtraRole" : "MallChip_ExtraSkin"),
        };

    public static ShelfItem Of(Msg.DiamondBuyMoneyData pack) =>
        new(pack.Desc, IconSpriteManager.Get(IconSpriteType.Goods, pack.Icon), () => UIHallShopConfirm.ShowDiamondBuyGold(pack))
        {
            Prices = pack.Consumes,
            Note = Util.NumberToString(Item.Sum(pack.Awards, Msg.ITEMTYPE.Money)),
        };

    /// <summary>Diamonds for real money.</summary>
    public static ShelfItem Of(Msg.ChargeData charge) =>
        new(
            charge.Desc, IconSpriteManager.Get(IconSpriteType.Token, $"d{charge.Icon}"), () => PayManager.Instance.StartPay(charge))
        {
            Tag = PayText(charge),
            Note = Util.NumberToString(Sales.DiamondsOf(charge))
                + (charge.GiveDiamond > 0 ? $" + {Util.NumberToString(charge.GiveDiamond)}" : ""),
            Rarity = charge.GiveDiamond > 0 ? Rarity.Fine : Rarity.Everyday,
        };

    /// <summary>A VIP level. It cannot be bought: the player reaches it with the total of their payments.</summary>
    public static ShelfItem Of(Msg.VipData vip) =>
        new($"VIP {vip.Level}", VipLevels.FrameOf(vip.Level), () => UIHallShopConfirm.ShowBuyVip(vip))
        {
            Tag = vip.Level <= SelfPlayerInfo.Instance.PlayerInfo.VipLvl ? Texts.Get("Common_Owned") : VipLevels.Price(vip),
            Rarity = Rarity.Of(vip.Level),
        };

    /// <summary>The limited-time offer for reaching a new league rank.</summary>
    public static ShelfItem OfRankOffer(Msg.ChargeData charge, double remain) =>
        new(charge.Desc, IconSpriteManager.Get(IconSpriteType.Goods, "11"), () => UIHallShopConfirm.ShowRankOffer(charge))
        {
            Tag = PayText(charge), Remain = remain, Rarity = Rarity.Legendary,
            Note = Texts.Get("MallDG_3", Tables.GetDan(charge.Cup)?.Name),
        };

    /// <summary>The diamonds of a payment, and the items given with them.</summary>
    public static IEnumerable<Msg.Award> ContentsOf(Msg.ChargeData charge)
    {
        var diamonds = Sales.DiamondsOf(charge) + charge.GiveDiamond;
        var presents = charge.GiveDatas.Select(present => present.Award);
        return diamonds == 0 ? presents : presents.Prepend(new() { Type = Msg.ITEMTYPE.Diamond, Para = { (int)diamonds } });
    }

    public static Msg.Consume PriceOf(Msg.DayCrystalItem rune) =>
        new() { Type = rune.ConsumeType, Para = { (int)(rune.ConsumeCount * rune.Count) } };

    public static string PayText(Msg.ChargeData? charge) =>
        charge == null ? "" : Texts.Get("Mall_0", Util.GetPayShowPrice(charge));

    public static Sprite? PictureOf(MallGiftData offer) => offer switch
    {
        MallGiftDataBase { SingleCosmetic: { } item } => AwardIcons.IconOf(item),
        MallGiftDataBase { BaseData.Icon: { Length: > 0 } icon } => IconSpriteManager.Get(IconSpriteType.Goods, Localized(icon)),
        MallGiftDataBase => IconSpriteManager.Get(IconSpriteType.Goods, "0"),
        _ => AwardIcons.ChestOf(offer.ShopBaseData.ItemId, open: false),
    };

    /// <summary>
    /// Seconds until the offer or its discount ends, whichever is first, and the key of the text before the time. 0 if neither ends soon.
    /// </summary>
    public static (double Seconds, string TextKey) RemainOf(GoodsBuyData goods)
    {
        var offer = goods switch
        {
            MallGiftData { BuyRemainTime: < MaxShownSeconds and var remaining } => remaining,
            SkinData skin => skin.RemainTime.TotalSeconds,
            _ => 0,
        };
        return goods.DiscountRemainTime is > 0 and var discount && (offer == 0 || discount < offer)
            ? (discount, "DisRemain")
            : (offer, "CommonRemain");
    }

    // A Japanese edition can have its own pictures.
    private static string Localized(string icon) =>
        Texts.Language == "Japanese" && IconSpriteManager.Has(IconSpriteType.Goods, icon + "_jp") ? icon + "_jp" : icon;
}
