namespace Skirmish.Client;

/// <summary>What players wear, lie on, fly as and say without words.</summary>
[ResourceConfig("UI/Hall/Mall/UIHallMallSkin")]
public sealed class UIHallMallSkin : OfferPage
{
    // The tabs of the shop's table behind the first one of this page.
    private const int FirstShopTab = 2;

    private static readonly string[] Prompts = ["", "MallPrompt_TombstoneTips", "MallPrompt_GorlinTips", ""];

    protected override string PromptOf(int tab) => Texts.Get(Prompts[tab]);

    protected override IEnumerable<ShelfItem> GoodsOf(int tab) => tab == 0
        ? Outfits().Select(ShelfItems.Of)
        : Sort(ShopMgr.Instance.GetGiftDatas((uint)(FirstShopTab + tab)),
            offer => offer is MallGiftDataBase { IsOwned: true }, offer => offer.SID)
            .Select(ShelfItems.Of);

    // Those that are gone soon come before all others, and then those for fighters whom the player has.
    private static IEnumerable<SkinData> Outfits() => Sort(
        SkinDataMgr.Instance.GetSkinIds(0).Select(SkinDataMgr.Instance.GetSkinDataBySkinId).OfType<SkinData>(),
        skin => skin.IsRealOwn, skin => skin.SkinId)
        .OrderByDescending(skin => skin is { IsRealOwn: false, IsTimeLimit: true, IsTimeLimitValid: true })
        .ThenByDescending(skin => !skin.IsRealOwn && RoleDataMgr.Instance.HasRole(skin.RoleId));
}
