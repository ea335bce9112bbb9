namespace Skirmish.Backend;

/// <summary>Sends awards by mail that a player had earned, but not claimed in time.</summary>
internal static class UnclaimedAwards
{
    public static void Send(GameServer server, Account account, string title, params IReadOnlyList<Msg.Award> awards)
    {
        if (awards.Count > 0)
            Mail.Send(server, account, title,
                "You had earned this, and left it behind. The postman was going your way.", awards);
    }
}
