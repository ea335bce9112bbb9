namespace Skirmish.Battle;

/// <content>Crystals, props and buffs that the player brings to its entities.</content>
public partial class BattlePlayer
{
    /// <summary>The player and the prop.</summary>
    public Action<BattlePlayer, uint>? UsePropItemCallback;

    /// <summary>The item that the player's entity collected; raised by the item.</summary>
    public Action<uint>? CollectItemCallback;

    public List<CyrstalPage> CrystalPages { get; } = [];
    public CyrstalPage? UsingPage { get; private set; }
    public List<Crystal>? UsingCrystals => UsingPage?.Crystals;
    public List<PropItemData> PropList { get; } = [];

    public CyrstalPage? GetCrystalPageByRoleId(uint roleId) => throw new NotSupportedException("BattlePlayer.GetCrystalPageByRoleId");
    public void ChangeCrystalPage(uint roleId, uint pageId) => throw new NotSupportedException("BattlePlayer.ChangeCrystalPage");
    public void RefreshCrystalPage() => throw new NotSupportedException("BattlePlayer.RefreshCrystalPage");

    public bool TryUsePropItem(uint id) => throw new NotSupportedException("BattlePlayer.TryUsePropItem");

    public void AddExtraBuff(uint buffId) => throw new NotSupportedException("BattlePlayer.AddExtraBuff");
    public void RemoveBuff(uint buffId) => throw new NotSupportedException("BattlePlayer.RemoveBuff");
}
