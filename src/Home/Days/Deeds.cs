namespace Skirmish.Home;

/// <summary>Counts what players do towards their tasks, achievements and activities.</summary>
public static class Deeds
{
    // Requests that are counted themselves.
    private static readonly Dictionary<Msg.CSMsgID, Msg.CONDTYPE> Wishes = new()
    {
        [Msg.CSMsgID.ReqUpgradeCrystal] = Msg.CONDTYPE.UpgradeCrystal,
        [Msg.CSMsgID.ReqBuyMoneyBox] = Msg.CONDTYPE.BuyBox,
        [Msg.CSMsgID.ReqShare] = Msg.CONDTYPE.Share,
        [Msg.CSMsgID.ReqBuyCorpsGoods] = Msg.CONDTYPE.BuyCorpsGoods,
    };

    /// <summary>Updates the progress of all goals, and notifies the player if they are online.</summary>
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

    /// <summary>Called after each successful request. The request may count itself, or have changed what the player owns.</summary>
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
