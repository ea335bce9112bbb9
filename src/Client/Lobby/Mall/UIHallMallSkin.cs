namespace Skirmish.Client;

/// <summary>The shop page for outfits, emotes, and pillows and moths (shown in place of defeated fighters).</summary>
[ResourceConfig("UI/Hall/Mall/UIHallMallSkin")]
public sealed class UIHallMallSkin : OfferPage
{
    // Tab number in the shop's table, minus the tab index of this page.
    private const int FirstShopTab = 2;

    private static readonly string[] Prompts = ["", "MallPrompt_TombstoneTips", "MallPrompt_GorlinTips", ""];

    protected override string PromptOf(int tab) => Texts.Get(Prompts[tab]);

    protected override IEnumerable<ShelfItem> GoodsOf(int tab) => tab == 0
        ? Outfits().Select(ShelfItems.Of)
        : Sort(ShopMgr.Instance.GetGiftDatas((uint)(FirstShopTab + tab)),
            offer => offer is MallGiftDataBase { IsOwned: true }, offer => offer.SID)
            .Select(ShelfItems.Of);

    // Outfits that the player does not own yet come first: limited-time ones, then those for the player's fighters.
    private static IEnumerable<SkinData> Outfits() => Sort(
        SkinDataMgr.Instance.GetSkinIds(0).Select(SkinDataMgr.Instance.GetSkinDataBySkinId).OfType<SkinData>(),
        skin => skin.IsRealOwn, skin => skin.SkinId)
        .OrderByDescending(skin => skin is { IsRealOwn: false, IsTimeLimit: true, IsTimeLimitValid: true })
        .ThenByDescending(skin => !skin.IsRealOwn && RoleDataMgr.Instance.HasRole(skin.RoleId));
}
