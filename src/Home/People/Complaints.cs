namespace Skirmish.Home;

/// <summary>Players' reports about others in a battle, for the owner of the server.</summary>
public static class Complaints
{
    private const uint MaxTextLength = 200;

    /// <summary>Only players of the same battle can report each other. A second report replaces the first.</summary>
    [Answer(Msg.CSMsgID.ReqReport)]
    public static void Take(Player player, Msg.CSReqReport request)
    {
        var fighters = player.Home.Replays.Find(request.PvpId)?.About.Players.Select(other => other.Id).ToHashSet();
        if (request.Type == Msg.REPORTTYPE.Null || fighters?.IsSupersetOf([player.Id, request.Id]) != true)
            throw new Refusal(Msg.RESULT.Fail);
        var complaint = player.Home.Store.Get<Complaint>($"{request.PvpId} {player.Id} {request.Id}");
        (complaint.Type, complaint.Time) = (request.Type, player.Home.Now);
        complaint.Words = string.Concat(request.Content.Where(sign => !char.IsControl(sign)).Take((int)MaxTextLength));
    }
}
