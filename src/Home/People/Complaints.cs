namespace Skirmish.Home;

/// <summary>What players say that others did in a battle. Whoever keeps the house can look into it.</summary>
public static class Complaints
{
    private const uint LongestText = 200;

    /// <summary>Once about each battle and player; only those who fought with him can know.</summary>
    [Answer(Msg.CSMsgID.ReqReport)]
    public static void Take(Player player, Msg.CSReqReport ask)
    {
        var fighters = player.Home.Records.Find(ask.PvpId)?.About.Players.Select(other => other.Id).ToHashSet();
        if (ask.Type == Msg.REPORTTYPE.Null || fighters?.IsSupersetOf([player.Id, ask.Id]) != true)
            throw new Refusal(Msg.RESULT.Fail);
        var complaint = player.Home.Store.Get<Complaint>($"{ask.PvpId} {player.Id} {ask.Id}");
        (complaint.Type, complaint.Time) = (ask.Type, player.Home.Now);
        complaint.Words = string.Concat(ask.Content.Where(sign => !char.IsControl(sign)).Take((int)LongestText));
    }
}
