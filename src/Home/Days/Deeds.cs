namespace Skirmish.Home;

/// <summary>The one place where what players do counts for what they are asked to do.</summary>
public static class Deeds
{
    // Done by asking for it.
    private static readonly Dictionary<Msg.CSMsgID, Msg.CONDTYPE> Wishes = new()
    {
        [Msg.CSMsgID.ReqUpgradeCrystal] = Msg.CONDTYPE.UpgradeCrystal,
        [Msg.CSMsgID.ReqBuyMoneyBox] = Msg.CONDTYPE.BuyBox,
        [Msg.CSMsgID.ReqShare] = Msg.CONDTYPE.Share,
        [Msg.CSMsgID.ReqBuyCorpsGoods] = Msg.CONDTYPE.BuyCorpsGoods,
    };

    /// <summary>Counts it for everything that he is asked to do, and tells him if he is here.</summary>
    public static void Count(HomeServer home, Account account, Deed deed) => Count(home, account, deed, AimsOf(home, account));

    internal static void Count(HomeServer home, Account account, Deed deed, IEnumerable<Aim> aims)
    {
        var player = home.Find(account.Login.Id);
        foreach (var aim in aims.ToList())
        {
            var progress = deed.Advance(aim.Asked, aim.Progress);
            if (progress == aim.Progress)
                continue;
            var news = aim.Keep(progress);
            player?.Push(news);
        }
    }

    /// <summary>After each wish that was granted: it may be asked for, or have brought what is asked for.</summary>
    internal static void CountWish(Player player, Msg.CSMsgID request)
    {
        if (Wishes.TryGetValue(request, out var type))
            Count(player.Home, player.Account, Deed.Of(type));
        Count(player.Home, player.Account, Deed.OfStanding(player.Account));
    }

    private static IEnumerable<Aim> AimsOf(HomeServer home, Account account) =>
    [
        .. DailyTasks.AimsOf(account.Login), .. Passport.AimsOf(account.Login, home.Calendar.Today), .. Feats.AimsOf(account.Login),
        .. Activities.AimsOf(home, account.Login),
    ];
}
