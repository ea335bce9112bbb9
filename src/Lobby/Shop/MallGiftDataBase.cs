namespace Skirmish.Lobby;

/// <summary>An offer with a list of what is in it.</summary>
public class MallGiftDataBase(Msg.ShopData sd) : MallGiftData(sd)
{
    private static readonly Msg.ITEMTYPE[] Keepsakes =
        [Msg.ITEMTYPE.GravestoneSkin, Msg.ITEMTYPE.GorlinSkin, Msg.ITEMTYPE.Expression];

    /// <summary>Null when the table does not know them. Not to be written.</summary>
    public Msg.GoodsData? BaseData { get; } = Tables.Goods.Datas.FirstOrDefault(goods => goods.Id == sd.ItemId);

    public override string Name => BaseData?.Name ?? "";
    public override string Des => BaseData?.Desc ?? "";

    public IReadOnlyList<Msg.Award> Awards => field ??= [.. BaseData?.LotteryAwards.SelectMany(part => part.Awards) ?? []];

    /// <summary>The one thing that it consists of, if that has a picture of its own for the shelf.</summary>
    public Msg.Award? Keepsake => Awards is [var only] && Keepsakes.Contains(only.Type) ? only : null;

    /// <summary>There is nothing in it that he does not have.</summary>
    public bool IsOwned => Awards.Count > 0 && Awards.All(Holding.HasForGood);
}
