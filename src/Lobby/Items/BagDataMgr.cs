namespace Skirmish.Lobby;

/// <summary>Categories of items in the bag. Tombstones are the pillows of the game, gorlins its moths.</summary>
[Flags]
public enum eBagShowType { All = 1, ExpCard = 2, Tombstone = 4, Gorlin = 8, Expression = 16, Coupon = 32 }

/// <summary>The player's bag: trial cards, tokens of activities, pillows, moths, emotes and coupons.</summary>
public sealed partial class BagDataMgr : Manager<BagDataMgr>
{
    /// <summary>Raised when an item is added, removed or equipped.</summary>
    public readonly Signal DataChangeDlg = new();

    private static readonly Dictionary<Msg.ITEMTYPE, (eBagShowType Group, string? Shortage)> Kinds = new()
    {
        [Msg.ITEMTYPE.RoleExperienceCard] = (eBagShowType.ExpCard, "RoleExpCardNotEnough"),
        [Msg.ITEMTYPE.SkinExperienceCard] = (eBagShowType.ExpCard, "SkinExpCardNotEnough"),
        [Msg.ITEMTYPE.ActivityProp] = (eBagShowType.ExpCard, "MaterialNotEnough"),
        [Msg.ITEMTYPE.GravestoneSkin] = (eBagShowType.Tombstone, null),
        [Msg.ITEMTYPE.GorlinSkin] = (eBagShowType.Gorlin, null),
        [Msg.ITEMTYPE.Expression] = (eBagShowType.Expression, null),
    };

    private readonly Dictionary<(Msg.ITEMTYPE Type, uint Id), GoodsData> _goods = [];

    public override void Initialize()
    {
        base.Initialize();
        foreach (var (type, kind) in Kinds)
            ItemStorage.Register(type, id => GetGoodsCount((uint)id, type), AddGoodsData, kind.Shortage);
        ItemStorage.Register(
            Msg.ITEMTYPE.DiscountTicket, id => _coupons.Count(coupon => coupon.Id == id), ChangeCoupons, "MaterialNotEnough");
        Every(1, RemoveExpiredCoupons);
    }

    /// <summary>Returns null if the player does not have the item.</summary>
    public GoodsData? GetGoodsData(Msg.ITEMTYPE type, uint id) => _goods.GetValueOrDefault((type, id));

    /// <summary>Items that have expired are not counted.</summary>
    public uint GetGoodsCount(uint id, Msg.ITEMTYPE type) => GetGoodsData(type, id) is { IsExpired: false } goods ? goods.Count : 0;

    /// <summary>True if the player owns this pillow, moth or emote.</summary>
    public bool HasTCE(uint id, Msg.ITEMTYPE type) => GetGoodsData(type, id) != null;

    /// <summary>The equipped pillow or moth; 0 for the default one.</summary>
    public uint GetEquipped(Msg.ITEMTYPE type) => _goods.Values.FirstOrDefault(goods => goods.Type == type && goods.Used)?.Id ?? 0;

    /// <summary>Items of a category. Coupons come first, and are also listed with the trial cards.</summary>
    public List<GoodsData> GetShowData(eBagShowType type)
    {
        var goods = _goods.Values.Where(goods => !goods.IsExpired && Shows(Kinds[goods.Type].Group))
            .OrderBy(goods => Kinds[goods.Type].Group).ThenBy(goods => goods.Id);
        return Shows(eBagShowType.ExpCard | eBagShowType.Coupon) ? [.. Coupons, .. goods] : [.. goods];

        bool Shows(eBagShowType group) => (type & (group | eBagShowType.All)) != 0;
    }

    /// <summary>Creates an item from its row in the tables. Returns null if the item does not belong in the bag.</summary>
    private static GoodsData? GetGoodsDataByCfg(Msg.ITEMTYPE type, uint id)
    {
        switch (type)
        {
            case Msg.ITEMTYPE.RoleExperienceCard or Msg.ITEMTYPE.SkinExperienceCard:
                return Tables.GetExperienceCard(id) is { } card ? new(card.Type, id, card.Name, card.Desc) : null;
            case Msg.ITEMTYPE.ActivityProp:
                return Tables.GetActivityProp(id) is { } prop ? new GoodsActExcItem(prop) : null;
            default:
                return Tables.GetExpression(type, id) is { } row ? new(type, id, row.Name, row.Desc) : null;
        }
    }

    private void AddGoodsData(Item item)
    {
        var id = (uint)item.Id;
        if (!_goods.TryGetValue((item.Type, id), out var goods))
        {
            if (item.Count <= 0 || GetGoodsDataByCfg(item.Type, id) is not { } created)
                return;
            _goods[(created.Type, id)] = goods = created;
        }
        goods.Count = (uint)Math.Max(0, goods.Count + item.Count);
        if (goods.Count == 0)
            _goods.Remove((goods.Type, id));
        DataChangeDlg.Raise();
    }

    [AtLogin(LoginStep.Bag)]
    private void InitByLogin(Msg.CSRspLogin login)
    {
        _goods.Clear();
        UsedExpressionIds = [];
        foreach (var (id, count) in login.ExperienceCard?.CardList ?? [])
            if (Tables.GetExperienceCard(id) is { } card)
                AddGoodsData(new(card.Type, (int)id, (int)count));
        foreach (var (key, count) in login.ActPropList)
            if (int.TryParse(key, out var id))
                AddGoodsData(new(Msg.ITEMTYPE.ActivityProp, id, (int)count));
        foreach (var category in login.CommonExpression?.List ?? [])
        {
            foreach (var id in category.ExpressionList)
                AddGoodsData(new(category.Type, (int)id, 1));
            SetTCEUsed(category.Type, category.DressList);
        }
        InitCoupons(login);
        MarkInitialGoods();
        DataChangeDlg.Raise();
    }
}
