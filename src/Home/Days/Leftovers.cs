namespace Skirmish.Home;

/// <summary>What a player had earned and not taken when its time was over comes by mail.</summary>
internal static class Leftovers
{
    public static void Send(HomeServer home, Account account, string title, params IReadOnlyList<Msg.Award> awards)
    {
        if (awards.Count == 0)
            return;

        var mail = new Msg.CSDTMail
        {
            Id = account.Mails.Select(other => other.Id).DefaultIfEmpty().Max() + 1,
            Title = title,
            Content = "You had earned this, and it was still on the counter when we closed. The postman was going your way.",
            Awards = { awards },
            Ts = home.Now,
        };
        account.Mails.Add(mail);
        home.Find(account.Login.Id)?.Push(Msg.CSMsgID.NtfMails, new() { Mails = { mail } });
    }

    public static Msg.Award Chest(uint id) => new() { Type = Msg.ITEMTYPE.Box, Para = { (int)id } };
}
