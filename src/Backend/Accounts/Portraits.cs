namespace Skirmish.Backend;

/// <summary>Changes the portrait that other players see, and its frame.</summary>
public static class Portraits
{
    [RequestHandler(Msg.CSMsgID.ReqHeadpicSet)]
    public static Msg.CSRspHeadPicSet SetPortrait(Player player, Msg.CSReqHeadPicSet request)
    {
        CheckOwned(player.Login.HeadPicList, request.HeadPic, player.Server.Now);
        return new() { HeadPic = player.Login.Base.HeadPic = request.HeadPic };
    }

    [RequestHandler(Msg.CSMsgID.ReqHeadpicframeSet)]
    public static Msg.CSRspHeadPicFrameSet SetFrame(Player player, Msg.CSReqHeadPicFrameSet request)
    {
        CheckOwned(player.Login.HeadPicFrameList, request.Id, player.Server.Now);
        return new() { Id = player.Login.Base.HeadPicFrame = request.Id };
    }

    private static void CheckOwned(IDictionary<uint, long> owned, uint id, long now)
    {
        if (!owned.TryGetValue(id, out var end) || (end != 0 && end <= now))
            throw new RequestRejectedException(Msg.RESULT.Fail);
    }
}
