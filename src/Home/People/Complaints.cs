namespace Skirmish.Home;

/// <summary>Players' reports about others in a battle, for the owner of the server.</summary>
public static class Complaints
{
    private const uint LongestText = 200;

    /// <summary>Only players of the same battle can report each other. A second report replaces the first.</summary>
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
