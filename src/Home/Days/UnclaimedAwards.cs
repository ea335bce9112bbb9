namespace Skirmish.Home;

/// <summary>Sends awards by mail that a player had earned, but not claimed in time.</summary>
internal static class UnclaimedAwards
{
    public static void Send(HomeServer home, Account account, string title, params IReadOnlyList<Msg.Award> awards)
    {
        if (awards.Count > 0)
            Post.Send(home, account, title,
                "You had earned this, and left it behind. The postman was going your way.", awards);
    }
}
