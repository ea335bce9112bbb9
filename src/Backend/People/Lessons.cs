namespace Skirmish.Backend;

/// <summary>The lessons of the tutorial that a player has finished, so that they are not shown again.</summary>
public static class Lessons
{
    [RequestHandler(Msg.CSMsgID.ReqGuidReport)]
    public static Msg.CSRspReportGuid Finish(Player player, Msg.CSReqReportGuid request)
    {
        if (!GuideResList.Instance.ResIds.Contains(request.GuidId))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        var finished = (player.Login.Extra ??= new()).Guids;
        if (finished.Contains(request.GuidId))
            return new();
        finished.Add(request.GuidId);
        var row = Tables.Guides.Datas.FirstOrDefault(row => row.GuideID == request.GuidId);
        return new() { Awards = { player.Give(row?.Awards ?? []) } };
    }
}
