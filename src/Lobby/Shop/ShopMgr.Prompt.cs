namespace Skirmish.Lobby;

public enum eShopPrompt { Null, VP, GoldChest, DanGift }

/// <content>
/// The pin on the shop's door: an offer that is gone soon. Whoever has come to look is left in peace for some days.
/// </content>
public sealed partial class ShopMgr
{
    /// <summary>Days.</summary>
    public const int PromptPause = 3;

    // For which rank the offer was that he has seen.
    private const string PromptKey = "_shop_prompt_dg_";
    private const string PromptTimeKey = "_shop_prompt_dg_time_";

    private static long Today => ServerClock.Instance.GetSvrTime() / ServerClock.Day;

    /// <param name="intervaldays">After so many days he is told again.</param>
    public eShopPrompt GetShopPrompt(int intervaldays)
    {
        var wasTold = AccountProfile.GetProfileInt(PromptKey, 0) == DanGiftDanLv
            && Today - AccountProfile.GetProfileLong(PromptTimeKey, 0) / ServerClock.Day < intervaldays;
        return HasDanGiftCanBuy && !wasTold ? eShopPrompt.DanGift : eShopPrompt.Null;
    }

    /// <summary>He has seen it.</summary>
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
