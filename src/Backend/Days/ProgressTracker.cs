namespace Skirmish.Backend;

/// <summary>Counts what players do towards their tasks, achievements and activities.</summary>
public static class ProgressTracker
{
    // Requests that count towards a condition themselves.
    private static readonly Dictionary<Msg.CSMsgID, Msg.CONDTYPE> ConditionByRequest = new()
    {
        [Msg.CSMsgID.ReqUpgradeCrystal] = Msg.CONDTYPE.UpgradeCrystal,
        [Msg.CSMsgID.ReqBuyMoneyBox] = Msg.CONDTYPE.BuyBox,
        [Msg.CSMsgID.ReqShare] = Msg.CONDTYPE.Share,
        [Msg.CSMsgID.ReqBuyCorpsGoods] = Msg.CONDTYPE.BuyCorpsGoods,
    };

    /// <summary>Applies an event to the progress of all goals, and notifies the player if they are online.</summary>
    public static void Apply(GameServer server, Account account, ProgressEvent progressEvent) =>
        Apply(server, account, progressEvent, GoalsOf(server, account));

    internal static void Apply(GameServer server, Account account, ProgressEvent progressEvent, IEnumerable<Goal> goals)
    {
        var player = server.Find(account.Login.Id);
        foreach (var goal in goals.ToList())
        {
            var progress = progressEvent.Advance(goal.Condition, goal.Progress);
            if (progress == goal.Progress)
                continue;
            var notification = goal.Save(progress);
            player?.Push(notification);
        }
    }

    /// <summary>Called after each successful request. The request may count itself, or have changed what the player owns.</summary>
    internal static void CountRequest(Player player, Msg.CSMsgID request)
    {
        if (ConditionByRequest.TryGetValue(request, out var type))
            Apply(player.Server, player.Account, ProgressEvent.Of(type));
        Apply(player.Server, player.Account, ProgressEvent.OfAccount(player.Account));
        Statistics.CountBelongings(player.Login);
    }

    private static IEnumerable<Goal> GoalsOf(GameServer server, Account account) =>
    [
        .. DailyTasks.GoalsOf(account.Login), .. Passport.GoalsOf(account.Login, server.Calendar.Today),
        .. Achievements.GoalsOf(account.Login), .. Activities.GoalsOf(server, account.Login),
    ];
}
