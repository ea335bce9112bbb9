namespace Skirmish.Client;

/// <summary>The passport shop, where players spend leftover medals. Owned items come last.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIHallBattlePassportShop")]
public sealed class UIHallBattlePassportShop : PrefabInstance<UIHallBattlePassportShop>
{
    public Label TxtContribute;
    public RowList Items;

    /// <summary>True if the player owns the item and can have only one.</summary>
    public static bool IsOwend(Msg.BattleStageGoodsData data) => ItemStorage.OwnsPermanently(data.Awards[0]);

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    protected override void OnAwake() => this.Watch(RefreshUI, Passport.NotifyUpdateShop, Passport.DataChgDlg, Passport.BPMedalChgDlg);

    protected override void OnDestroyed() => UIHallBattlePassportShopConfirm.DestroyInstance();

    private void RefreshUI()
    {
        TxtContribute.Text = Util.NumberToString(Passport.TradeMedal);
        Items.Fill(
            BattlePassportMgr.ShopDatas.OrderBy(IsOwend),
            (UIBattlePassportShopItem item, Msg.BattleStageGoodsData data) => item.Init(data));
    }
}
