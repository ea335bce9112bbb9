namespace Skirmish.Client.Tests.Start;

public sealed class ChatTests : ServerTest
{
    private const string Neighbour = "n_pip";

    private static IEnumerable<string> Conversation =>
        ChatMgr.Instance.GetPrivateMsgByUserId(ChatMgr.Instance.GetPrivateCurrentTalker()!.UserId).Select(line => line.Msg);

    [Fact]
    public void Followed_players_can_be_messaged_and_neighbours_reply()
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
    public void Messages_stay_unread_until_they_are_opened()
    {
        EnterHall("Wick");
        var friend = ConnectFriend("ada");
        friend.Send(new Msg.CSReqChat { Id = SelfPlayerInfo.Instance.UserId, Content = "One more?" });
        Until(() => ChatMgr.Instance.GetPrivateNewMsgCount() == 1);
        UIChat.Show(eChatClassType.Private);
        Frames(3);
        Assert.Equal((0u, "One more?"), (ChatMgr.Instance.GetPrivateNewMsgCount(), Conversation.Single()));
    }

    [Fact]
    public void Text_that_was_written_to_one_friend_is_not_sent_to_another()
    {
        EnterHall("Wick");
        UIChat.TalkTo("n_otto");
        Frames(2);
        var input = UIChat.Instance.SceneNode.GetAllBelow<MessageInput>().Single();
        input.Text = "Pip never wins.";
        ChatMgr.Instance.SetPrivateTalkTo(Neighbour);
        Frames(2);
        Assert.Equal("", input.Text);
        ChatMgr.Instance.SetPrivateTalkTo("n_otto");
        Frames(2);
        Assert.Equal("Pip never wins.", input.Text);
    }

    [Fact]
    public void The_private_chat_shows_the_status_of_all_friends()
    {
        EnterHall("Wick");
        UIChat.Show(eChatClassType.Private);
        Frames(3);
        var friends = UIChat.Instance.SceneNode.GetAllBelow<UIHallChatTalkerItem>().ToArray();
        Assert.True(friends.Length > 1);
        UntilSoon(() => friends.All(friend => friend.Player.State!.Text != ""));
    }

    [Fact]
    public void New_followers_are_listed_at_once_and_mutual_followers_are_friends()
    {
        EnterHall("Wick");
        var (ada, bob) = (ConnectFriend("ada"), ConnectFriend("bob"));
        ada.Send(new Msg.CSReqFollowPlayer { Id = SelfPlayerInfo.Instance.UserId });
        Until(() => SelfPlayerInfo.Instance.NewFriendsCount == 1);
        HallState.Go(HallFriendsState.Name);
        Frames(2);
        Press("Fri_Follower");
        Until(() => First && First.Player.UserId == "ada");
        bob.Send(new Msg.CSReqFollowPlayer { Id = SelfPlayerInfo.Instance.UserId });
        UntilSoon(() => First.Player.UserId == "bob");

        Pointers.Click(First.BtnFollow);
        UntilSoon(() => bob.Last<Msg.CSNtfNewFollower>() != null);
        Press("Fri_Mutual");
        Until(() => SelfPlayerInfo.Instance.MutualList.Contains("bob"));
        var friends = SelfPlayerInfo.Instance.MutualList.Count;
        UntilSoon(() => UIFriends.Instance.TxtPrompt.Text == Texts.Get("Fri_T_Each", friends));
        bob.Send(new Msg.CSReqUnFollowPlayer { Id = SelfPlayerInfo.Instance.UserId });
        UntilSoon(() => UIFriends.Instance.TxtPrompt.Text == Texts.Get("Fri_T_Each", friends - 1));
    }

    [Fact]
    public void World_chat_arrives_at_once_except_from_ignored_players()
    {
        EnterHall("Wick");
        var ada = ConnectFriend("ada");
        UIChat.Show(eChatClassType.World);
        Frames(2);
        ada.Send(new Msg.CSReqWorldChat { Content = "Lovely evening." });
        UntilSoon(() => UIChat.Instance.SceneNode.GetAllBelow<Label>().Any(label => label.Text == "Lovely evening."));
        SelfPlayerInfo.Instance.ReqAddToBlacklist("ada");
        Until(() => SelfPlayerInfo.Instance.Blacklist.Contains("ada"));
        ada.Send(new Msg.CSReqWorldChat { Content = "Lovely evening, I said." });
        Say("Good night.");
        Until(() => ChatMgr.Instance.GetLastWorldMsg(1).Single().Msg == "Good night.");
        Assert.Equal(2, ChatMgr.Instance.WorldChatCnt);

        // Players who log in later receive the message, too, but only once.
        LogInAgain();
        var bob = ConnectFriend("bob");
        Until(() => bob.Last<Msg.CSNtfWorldChat>() != null);
        Assert.Equal(2, ChatMgr.Instance.WorldChatCnt);
    }

    [Fact]
    public void World_chat_has_a_cooldown_that_keeps_the_input_focused()
    {
        EnterHall("Wick");
        UIChat.Show(eChatClassType.World);
        Frames(2);

        // Clicks must not reach the screen behind the chat.
        for (var y = 20; y < Display.Size.Y; y += 40)
        {
            Pointers.Press(new(Display.Size.X - 60, y));
            Pointers.Release(new(Display.Size.X - 60, y));
            Frames(1);
        }
        Assert.True(UIChat.IsVisable);

        Focus.Set(UIChat.Instance.SceneNode.GetAllBelow<MessageInput>().Single().Input.SceneNode);
        Type("Good evening.");
        Type("And");
        Until(() => ChatMgr.Instance.WorldChatCnt == 1);
        Until(() => ChatMgr.Instance.RemainWorldTime == 0);
        Frames(2);
        Type(" good night.");
        Until(() => ChatMgr.Instance.WorldChatCnt == 2);
        Assert.Equal("And good night.", ChatMgr.Instance.GetLastWorldMsg(1).Single().Msg);

        static void Type(string text)
        {
            Keyboard.Type(text);
            Keyboard.Press(Key.Return);
            Keyboard.Release(Key.Return);
        }
    }

    private static UIFriendsItem First => UIFriends.Instance.SceneNode.GetAllBelow<UIFriendsItem>()
        .MaxBy(row => row.SceneNode.Rectangle!.AnchoredPosition.Y)!;

    private static void Say(string text)
    {
        var input = UIChat.Instance.SceneNode.GetAllBelow<MessageInput>().Single();
        input.Text = text;
        Press("Chat_Send");
    }
}
