namespace Skirmish.Lobby;

/// <summary>The groups of things in the bag.</summary>
[Flags]
public enum eBagShowType { All = 1, ExpCard = 2, Tombstone = 4, Gorlin = 8, Expression = 16, Coupon = 32 }

/// <summary>The player's bag.</summary>
public sealed partial class BagDataMgr : Manager<BagDataMgr>
{
    /// <summary>Something came, went, or is worn now.</summary>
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
            Holding.Keep(type, id => GetGoodsCount((uint)id, type), AddGoodsData, kind.Shortage);
        Holding.Keep(
            Msg.ITEMTYPE.DiscountTicket, id => _coupons.Count(coupon => coupon.Id == id), ChangeCoupons, "MaterialNotEnough");
    }

    /// <summary>Null for what he does not have.</summary>
    public GoodsData? GetGoodsData(Msg.ITEMTYPE type, uint id) => _goods.GetValueOrDefault((type, id));

    /// <summary>How many of it are still good for something.</summary>
    public uint GetGoodsCount(uint id, Msg.ITEMTYPE type) => GetGoodsData(type, id) is { IsExpired: false } goods ? goods.Count : 0;

    /// <summary>A pillow, a moth or an expression is his.</summary>
    public bool HasTCE(uint id, Msg.ITEMTYPE type) => GetGoodsData(type, id) != null;

    /// <summary>The pillow or moth that he uses; 0 for the usual one.</summary>
    public uint GetWorn(Msg.ITEMTYPE type) => _goods.Values.FirstOrDefault(goods => goods.Type == type && goods.Used)?.Id ?? 0;

    /// <summary>What a page of the bag shows, the most useful first.</summary>
    public List<GoodsData> GetShowData(eBagShowType type)
    {
        var goods = _goods.Values.Where(goods => !goods.IsExpired && Shows(Kinds[goods.Type].Group))
            .OrderBy(goods => Kinds[goods.Type].Group).ThenBy(goods => goods.Id);
        return Shows(eBagShowType.ExpCard | eBagShowType.Coupon) ? [.. Coupons, .. goods] : [.. goods];

        bool Shows(eBagShowType group) => (type & (group | eBagShowType.All)) != 0;
    }

    /// <summary>What the tables know of it; null for what does not go into the bag.</summary>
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
            if (item.Count <= 0 || GetGoodsDataByCfg(item.Type, id) is not { } made)
                return;
            _goods[(made.Type, id)] = goods = made;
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
        foreach (var (id, count) in login.ExperienceCard?.CardList ?? [])
            if (Tables.GetExperienceCard(id) is { } card)
                AddGoodsData(new(card.Type, (int)id, (int)count));
        foreach (var (key, count) in login.ActPropList)
            if (int.TryParse(key, out var id))
                AddGoodsData(new(Msg.ITEMTYPE.ActivityProp, id, (int)count));
        foreach (var part in login.CommonExpression?.List ?? [])
        {
            foreach (var id in part.ExpressionList)
                AddGoodsData(new(part.Type, (int)id, 1));
            SetTCEUsed(part.Type, part.DressList);
        }
        InitCoupons(login);
        SeeFirstThings();
        DataChangeDlg.Raise();
    }
}
