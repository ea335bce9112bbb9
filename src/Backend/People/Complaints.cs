namespace Skirmish.Backend;

/// <summary>Players' reports about others in a battle, for the owner of the server.</summary>
public static class Complaints
{
    private const uint MaxTextLength = 200;

    /// <summary>Only players of the same battle can report each other. A second report replaces the first.</summary>
    [RequestHandler(Msg.CSMsgID.ReqReport)]
    public static void Take(Player player, Msg.CSReqReport request)
    {
        var participants = player.Server.Replays.Find(request.PvpId)?.About.Players.Select(other => other.Id).ToHashSet();
        if (request.Type == Msg.REPORTTYPE.Null || participants?.IsSupersetOf([player.Id, request.Id]) != true)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        var complaint = player.Server.Store.Get<Complaint>($"{request.PvpId} {player.Id} {request.Id}");
        (complaint.Type, complaint.Time) = (request.Type, player.Server.Now);
        complaint.Words = string.Concat(request.Content.Where(character => !char.IsControl(character)).Take((int)MaxTextLength));
    }
}
