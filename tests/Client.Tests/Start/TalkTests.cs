namespace Skirmish.Client.Tests.Start;

public sealed class TalkTests : HomeTest
{
    private const string Neighbour = "n_pip";

    private static IEnumerable<string> Conversation =>
        ChatMgr.Instance.GetPrivateMsgByUserId(ChatMgr.Instance.GetPrivateCurrentTalker()!.UserId).Select(line => line.Msg);

    [Fact]
    public void Whom_one_follows_one_can_write_to_and_neighbours_answer()
    {
        EnterHall("Wick");
        HallState.Go(HallFriendsState.Name);
        Frames(2);
        Press("Chat_Find");
        UIFindPlayer.Instance.SearchInput.Text = "Pip Lampwick";
        UIFindPlayer.Instance.SearchInput.EndEdit.Raise("");
        Until(() => UIFindPlayer.Instance.Found.UserId == Neighbour);
        UIFindPlayer.DestroyInstance();

        UIChat.TalkTo(Neighbour);
        Frames(2);
        Say("Is this <b>your</b> ladder?");
        Until(() => Conversation.Count() == 2);
        Assert.Equal("Is this <b>your</b> ladder?", Conversation.First());
    }

    [Fact]
    public void What_a_friend_writes_waits_until_it_is_read()
    {
        EnterHall("Wick");
        var friend = Welcome("ada");
        friend.Ask(new Msg.CSReqChat { Id = SelfPlayerInfo.Instance.UserId, Content = "One more?" });
        Until(() => ChatMgr.Instance.GetPrivateNewMsgCount() == 1);
        UIChat.Show(eChatClassType.Private);
        Frames(3);
        Assert.Equal((0u, "One more?"), (ChatMgr.Instance.GetPrivateNewMsgCount(), Conversation.Single()));
    }

    private static void Say(string words)
    {
        var input = UIChat.Instance.SceneNode.GetAllBelow<MessageInput>().Single();
        input.Text = words;
        Press("Chat_Send");
    }
}
