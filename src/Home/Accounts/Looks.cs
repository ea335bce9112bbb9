namespace Skirmish.Home;

/// <summary>Changes the portrait that other players see, and its frame.</summary>
public static class Looks
{
    [Answer(Msg.CSMsgID.ReqHeadpicSet)]
    public static Msg.CSRspHeadPicSet Wear(Player player, Msg.CSReqHeadPicSet ask)
    {
        CheckOwned(player.Login.HeadPicList, ask.HeadPic, player.Home.Now);
        return new() { HeadPic = player.Login.Base.HeadPic = ask.HeadPic };
    }

    [Answer(Msg.CSMsgID.ReqHeadpicframeSet)]
    public static Msg.CSRspHeadPicFrameSet Frame(Player player, Msg.CSReqHeadPicFrameSet ask)
    {
        CheckOwned(player.Login.HeadPicFrameList, ask.Id, player.Home.Now);
        return new() { Id = player.Login.Base.HeadPicFrame = ask.Id };
    }

    private static void CheckOwned(IDictionary<uint, long> owned, uint id, long now)
    {
        if (!owned.TryGetValue(id, out var end) || (end != 0 && end <= now))
            throw new Refusal(Msg.RESULT.Fail);
    }
}
