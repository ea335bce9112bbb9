namespace Skirmish.Client;

/// <summary>A way to get a fighter or an outfit that is not sold for a usual currency.</summary>
public sealed record RoleSource(string Name, Action Go)
{
    /// <summary>Null if it can simply be bought.</summary>
    public static RoleSource? Of(GoodsBuyData? goods) =>
        goods?.GetFeeConsume(Msg.ITEMTYPE.SoulStone) != null ? new(Texts.Get("Role_Amber"), () => UIPopupWraitstoneShop.ShowPopup())
        : goods?.IsBPLvAward() == true ? new(Texts.Get("Role_InPassport"), () => UIHallBattlePassport.Go(LevelOf(goods)))
        : null;

    private static uint LevelOf(GoodsBuyData goods) =>
        BattlePassportMgr.Instance.GetLvAwdsLvByRoleSkinIs(goods is SkinData skin ? skin.SkinId : ((RoleData)goods).ID);
}
