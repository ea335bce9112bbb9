namespace Skirmish.Home;

/// <summary>What one says to another alone. Neighbours answer, in their own time.</summary>
public static class PrivateChat
{
    [Answer(Msg.CSMsgID.ReqChat)]
    public static void Say(Player player, Msg.CSReqChat ask)
    {
        var words = Words.Check(ask.Content, Tables.CommonCfgInfo.ChatMsgMaxLen);
        if (words == "")
            throw new Refusal(Msg.RESULT.Fail);
        if (Neighbours.Instance.Find(ask.Id) is { } neighbour)
        {
            var (home, id) = (player.Home, player.Id);
            home.SmallTalk.Hear(id, neighbour, words, answer =>
                home.Find(id)?.Push(new Msg.CSNtfChat { Id = neighbour.Id, Content = answer }));
            return;
        }

        var other = player.Home.Find(ask.Id) ?? throw new Refusal(Msg.RESULT.NotFindPlayer);
        if (!Relations.Ignores(other.Login, player.Id))
            other.Push(new Msg.CSNtfChat { Id = player.Id, Content = words });
    }
}
