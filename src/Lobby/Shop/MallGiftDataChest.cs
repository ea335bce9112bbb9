namespace Skirmish.Lobby;

/// <summary>An offer that is a chest.</summary>
public sealed class MallGiftDataChest(Msg.ShopData sd) : MallGiftData(sd)
{
    /// <summary>For the player's current level.</summary>
    public ChestData BaseData => new(ShopBaseData.ItemId);

    public override string Name => BaseData.BaseData?.Name ?? "";
    public override string Des => BaseData.BaseData?.Desc ?? "";
}
