namespace Skirmish.Client;

/// <summary>The passport's shop, paid with medals that were left. What the player has already comes last.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIHallBattlePassportShop")]
public sealed class UIHallBattlePassportShop : PrefabInstance<UIHallBattlePassportShop>
{
    public Label TxtContribute;
    public RowList Items;

    /// <summary>He has it, and nobody has two.</summary>
    public static bool IsOwend(Msg.BattleStageGoodsData data) => Holding.HasForGood(data.Awards[0]);

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    protected override void OnAwake() => this.Watch(RefreshUI, Passport.NotifyUpdateShop, Passport.DataChgDlg);

    protected override void OnDestroyed() => UIHallBattlePassportShopConfirm.DestroyInstance();

    private void RefreshUI()
    {
        TxtContribute.Text = Util.NumberToString(Passport.TradeMedal);
        Items.Fill(
            BattlePassportMgr.ShopDatas.OrderBy(IsOwend),
            (UIBattlePassportShopItem item, Msg.BattleStageGoodsData data) => item.Init(data));
    }
}
