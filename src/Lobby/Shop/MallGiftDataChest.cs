namespace Skirmish.Lobby;

/// <summary>An offer that is a chest.</summary>
public sealed class MallGiftDataChest(Msg.ShopData sd) : MallGiftData(sd)
{
    /// <summary>As it is for the player's level.</summary>
    public ChestData BaseData => new(ShopBaseData.ItemId);

    public override string Name => BaseData.BaseData?.Name ?? "";
    public override string Des => BaseData.BaseData?.Desc ?? "";
}
