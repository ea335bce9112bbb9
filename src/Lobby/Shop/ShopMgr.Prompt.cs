namespace Skirmish.Lobby;

public enum eShopPrompt { Null, VP, GoldChest, DanGift }

/// <content>
/// The prompt at the entrance of the shop, for an offer that ends soon. After the player has seen it, it is hidden for some days.
/// </content>
public sealed partial class ShopMgr
{
    /// <summary>Days.</summary>
    public const int PromptIntervalDays = 3;

    // The dan whose offer the player has seen.
    private const string PromptKey = "_shop_prompt_dg_";
    private const string PromptTimeKey = "_shop_prompt_dg_time_";

    private static long Today => ServerClock.Instance.GetSvrTime() / ServerClock.Day;

    /// <param name="intervaldays">Number of days until the prompt is shown again.</param>
    public eShopPrompt GetShopPrompt(int intervaldays)
    {
        var wasShown = AccountProfile.GetProfileInt(PromptKey, 0) == DanGiftDanLv
            && Today - AccountProfile.GetProfileLong(PromptTimeKey, 0) / ServerClock.Day < intervaldays;
        return HasDanGiftCanBuy && !wasShown ? eShopPrompt.DanGift : eShopPrompt.Null;
    }

    /// <summary>Marks the prompt as seen.</summary>
    public void SetShopPrompt(eShopPrompt sp)
    {
        if (sp != eShopPrompt.DanGift)
            return;
        AccountProfile.SetProfileInt(PromptKey, (int)DanGiftDanLv);
        AccountProfile.SetProfileLong(PromptTimeKey, ServerClock.Instance.GetSvrTime());
        AccountProfile.Save();
        DanGiftDataChgDlg.Raise();
    }
}
