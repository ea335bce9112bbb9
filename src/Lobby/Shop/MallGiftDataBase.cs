namespace Skirmish.Lobby;

/// <summary>An offer with a list of contents.</summary>
public class MallGiftDataBase(Msg.ShopData sd) : MallGiftData(sd)
{
    private static readonly Msg.ITEMTYPE[] CosmeticTypes =
        [Msg.ITEMTYPE.GravestoneSkin, Msg.ITEMTYPE.GorlinSkin, Msg.ITEMTYPE.Expression];

    /// <summary>Null if the table does not contain the goods. Must not be modified.</summary>
    public Msg.GoodsData? BaseData { get; } = Tables.Goods.Datas.FirstOrDefault(goods => goods.Id == sd.ItemId);

    public override string Name => BaseData?.Name ?? "";
    public override string Des => BaseData?.Desc ?? "";

    public IReadOnlyList<Msg.Award> Awards => field ??= [.. BaseData?.LotteryAwards.SelectMany(group => group.Awards) ?? []];

    /// <summary>The content of the offer, if it is a single item that has a picture of its own in the shop.</summary>
    public Msg.Award? SingleCosmetic => Awards is [var only] && CosmeticTypes.Contains(only.Type) ? only : null;

    /// <summary>The player already owns everything in it.</summary>
    public bool IsOwned => Awards.Count > 0 && Awards.All(ItemStorage.OwnsPermanently);
}
