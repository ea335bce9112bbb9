namespace Skirmish.Backend;

/// <summary>The lessons of the tutorial that a player has finished, so that they are not shown again.</summary>
public static class Lessons
{
    [RequestHandler(Msg.CSMsgID.ReqGuidReport)]
    public static Msg.CSRspReportGuid Finish(Player player, Msg.CSReqReportGuid request)
    {
        var lesson = Tables.Guides.Datas.FirstOrDefault(row => row.GuideID == request.GuidId)
            ?? throw new RequestRejectedException(Msg.RESULT.Fail);
        var finished = (player.Login.Extra ??= new()).Guids;
        if (finished.Contains(lesson.GuideID))
            return new();
        finished.Add(lesson.GuideID);
        return new() { Awards = { player.Give(lesson.Awards) } };
    }
}
