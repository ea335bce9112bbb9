namespace Skirmish.Client;

/// <summary>Describes what <see cref="UIHallShopConfirm"/> shows, and how the item is bought.</summary>
/// <param name="Prices">Returns the current prices of one item, one entry per currency.</param>
/// <param name="Buy">Called with the currency, the count, and the id of the coupon (0 for none).</param>
public sealed record Purchase(string Title, Func<IEnumerable<Msg.Consume>> Prices, Action<Msg.ITEMTYPE, uint, uint> Buy)
{
    public string Des { get; init; } = "";
    public Sprite? Picture { get; init; }

    /// <summary>The fighter shown as an animated preview. 0 for none.</summary>
    public uint Role { get; init; }
    public uint Skin { get; init; }

    public Rarity Rarity { get; init; }

    /// <summary>The fighter or outfit that the purchase may win. It can also be bought directly. 0 for none.</summary>
    public uint PrizeId { get; init; }

    public IEnumerable<Msg.Award> Contents { get; init; } = [];

    /// <summary>
    /// The explicit picture, or else the icon of the first item in Contents. Null if the fighter's preview is shown instead.
    /// </summary>
    public Sprite? Icon => Picture ? Picture : Role == 0 && Contents.FirstOrDefault() is { } first ? AwardIcons.IconOf(first) : null;

    /// <summary>The maximum count per purchase.</summary>
    public uint MaxCount { get; init; } = 1;

    /// <summary>Returns the current charge for items sold for real money. Null for all others.</summary>
    public Func<Msg.ChargeData?> Charge { get; init; } = () => null;

    /// <summary>Returns the seconds until the offer or its discount ends, and the key of the text before the time. 0 hides them.</summary>
    public Func<(double Seconds, string TextKey)> Remaining { get; init; } = () => (0, "");

    /// <summary>The kind of coupon that can be used.</summary>
    public Msg.DISCOUNT_TICKET_TYPE Coupons { get; init; }

    public static Purchase ContentsOnly(string title, IEnumerable<Msg.Award> contents, string des) =>
        new(title, () => [], (_, _, _) => { }) { Contents = contents, Des = des };

    public static Purchase Of(MallGiftData offer) => new(
        offer.Name, () => offer is { IsRMB: false, IsForSale: true } ? offer.Consumes : [],
        (currency, count, _) => ShopMgr.Instance.ReqBuyMallGift(offer.SID, currency, count))
    {
        Remaining = () => ShelfItems.RemainOf(offer),
        Des = offer is MallGiftDataChest ? Describe(offer.ShopBaseData.ItemId) : offer.Des,
        Picture = ShelfItems.PictureOf(offer),
        Contents = (offer as MallGiftDataBase)?.Awards ?? [],
        MaxCount = offer.MaxPerPurchase,
        Charge = () => offer.IsForSale ? offer.RMBChargeData : null,
    };

    public static Purchase Of(RoleData role) => new(
        role.BaseData.Name, () => role.Consumes,
        (currency, _, coupon) => SelfPlayerInfo.Instance.ReqBuyRole(role.ID, currency, null, coupon))
    {
        Remaining = () => ShelfItems.RemainOf(role),
        Des = $"{RolePictures.KindOf(Msg.ITEMTYPE.Role, role.ID)}\n{role.BaseData.Desc}",
        Role = role.ID, Coupons = Msg.DISCOUNT_TICKET_TYPE.RoleDiamond,
    };

    public static Purchase Of(SkinData skin) => new(
        skin.Title, () => skin.IsForSale ? skin.Consumes : [],
        (currency, _, coupon) => SkinDataMgr.Instance.ReqBuySkin(skin.SkinId, currency, null, coupon))
    {
        Des = string.Join('\n', [Texts.Get($"Role_Skin_Qua_{skin.Quality}"), skin.BaseData?.Desc ?? "", .. Bonus.OfSkin(skin)]),
        Remaining = () => ShelfItems.RemainOf(skin),
        Role = skin.RoleId, Skin = skin.SkinIdx, Rarity = Rarity.Of(skin.Quality), Coupons = Msg.DISCOUNT_TICKET_TYPE.SkinDiamond,
    };

    /// <summary>Describes the contents of a chest, which depend on the player's level.</summary>
    public static string Describe(uint chestId)
    {
        var chest = new ChestData(chestId);
        return string.Join('\n',
        [
            chest.BaseData?.Desc ?? "",
            .. chest.HasMoney ? [Texts.Get("Chest_Money", chest.MoneyMin, chest.MoneyMax)] : Array.Empty<string>(),
            .. chest.HasDiamond ? [Texts.Get("Chest_Diamonds", chest.DiamondMin, chest.DiamondMax)] : Array.Empty<string>(),
            .. chest.HasRune ? [Texts.Get("Chest_Runes", chest.RuneCount) + (chest.RareRunes == "" ? "" : $" ({chest.RareRunes})")]
                : Array.Empty<string>(),
        ]);
    }
}
