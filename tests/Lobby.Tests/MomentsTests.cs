namespace Skirmish.Lobby.Tests;

public class MomentsTests : LobbyTest
{
    private static MomentsMgr Moments => MomentsMgr.Instance;

    private static string Listed => string.Join(' ', Moments.HotStates.States.Select(state => state.Number));

    [Fact]
    public void A_feed_loads_newer_and_older_posts_without_duplicate_requests()
    {
        Moments.HotStates.RequestIfOutdated();
        Moments.HotStates.GetHistory();
        Assert.Equal(
            (0ul, 10), Requests.OfType<Msg.CSReqPullHotSpotCircleStates>().Select(request => (request.CircleId, request.Count)).Single());
        ReceivePage(9, 8, 7);
        Moments.HotStates.GetHistory();
        ReceivePage(7, 6);
        Moments.HotStates.GetNew();
        Assert.Equal((9ul, -10), (Last.CircleId, Last.Count));
        ReceivePage(11, 10);
        Assert.Equal("11 10 9 8 7 6", Listed);

        Moments.HotStates.GetHistory();
        ReceivePage();
        var count = Requests.Count;
        Moments.HotStates.GetHistory();
        Assert.Equal((true, count), (Moments.HotStates.EndHistory, Requests.Count));
    }

    [Fact]
    public void New_posts_are_requested_after_a_pending_page()
    {
        Moments.HotStates.RequestIfOutdated();
        ReceivePage(9, 8);
        Moments.HotStates.GetHistory();
        Receive(new Msg.CSNTFCircleStateInitOK());
        Moments.HotStates.RequestIfOutdated();
        ReceivePage(7);
        Moments.HotStates.RequestIfOutdated();
        Assert.Equal((9ul, -10), (Last.CircleId, Last.Count));
    }

    [Fact]
    public void Failed_requests_are_only_repeated_after_a_delay()
    {
        Moments.HotStates.GetHistory();
        TimeOut();
        Moments.HotStates.GetHistory();
        Assert.Single(Requests.OfType<Msg.CSReqPullHotSpotCircleStates>());
        Clock.Advance(6);
        Moments.HotStates.GetHistory();
        Assert.Equal(2, Requests.OfType<Msg.CSReqPullHotSpotCircleStates>().Count());
    }

    [Fact]
    public void The_posts_of_a_banned_player_are_hidden_until_the_ban_ends()
    {
        Moments.HotStates.RequestIfOutdated();
        ReceivePage(4, 3, 2, 1);
        Receive(new Msg.CSRspGetCircleStateDatas { Ids = { 4 }, States = { CreatePost(4, forbidden: true) } });
        Assert.Equal("3 1", Listed);

        Clock.Advance(31);
        Moments.HotStates.RequestIfOutdated();
        Scheduler.Instance.UpdateFrame();
        Assert.Equal([2ul, 4], Requests.OfType<Msg.CSReqGetCircleStateDatas>().Single().Ids.Order().ToArray());
        Receive(new Msg.CSRspGetCircleStateDatas { Ids = { 2, 3 }, States = { CreatePost(2) } });
        Assert.Equal("4 2 1", Listed);
        Assert.True(Moments.CheckStateDeleted(3));
    }

    [Fact]
    public void A_published_post_is_requested_until_the_server_has_added_it_to_the_feed()
    {
        Moments.MyMoments.GetHistory();
        ReceiveOwnFeed(3);
        Receive(new Msg.CSRspPublishCircleState { Data = new() { Id = 5 } });
        ReceiveOwnFeed();
        ReceiveOwnFeed(5, 4);
        Assert.Equal([0ul, 3, 3], Requests.OfType<Msg.CSReqPullCircleStates>().Select(request => request.CircleId));

        Requests.Clear();
        Receive(new Msg.CSRspPublishCircleState { Data = new() { Id = 6 } });
        for (var i = 0; i < 20; i++)
            ReceiveOwnFeed();
        Assert.Equal(10, Requests.OfType<Msg.CSReqPullCircleStates>().Count());
    }

    [Fact]
    public void The_end_of_the_players_feed_is_only_final_when_the_server_has_completed_it()
    {
        Moments.MyMoments.GetHistory();
        ReceiveOwnFeed(3);
        Moments.MyMoments.GetHistory();
        ReceiveOwnFeed();
        Receive(new Msg.CSNTFCircleStateInitOK());
        Moments.MyMoments.GetHistory();
        ReceiveOwnFeed(2);
        Assert.Equal([3ul, 2], Moments.MyMoments.States.Select(state => state.Number));
    }

    [Fact]
    public void Posts_without_an_author_belong_to_the_player_whose_posts_were_requested()
    {
        Receive(new Msg.CSRspPublishCircleState { Data = new() { Id = 1 } });
        Moments.GetPlayerData("pip").GetHistory();
        Receive(new Msg.CSRspPullSelfCircleStates { Id = "pip", States = { new Msg.CSDTCircleStateData { Id = 2 } } });
        Assert.Equal(["me", "pip"], new ulong[] { 1, 2 }.Select(number => Moments.GetMomentsState(number)!.Owner));
    }

    [Fact]
    public void Likes_are_rate_limited()
    {
        Moments.HotStates.RequestIfOutdated();
        ReceivePage(1);
        var state = Moments.GetMomentsState(1)!;
        for (var i = 0; i < 5; i++)
        {
            Moments.ReqLike(state, !state.IsLiked);
            if (i < 4)
                Receive(new Msg.CSRspLikeCircleState { CircleId = 1, Like = !state.IsLiked });
        }
        Assert.Equal(4, Requests.OfType<Msg.CSReqLikeCircleState>().Count());
        Assert.Equal(Texts.Get("Mom_58"), Tips[^1]);
        Clock.Advance(2);
        Moments.ReqLike(state, like: true);
        Assert.Equal(5, Requests.OfType<Msg.CSReqLikeCircleState>().Count());
    }

    [Fact]
    public void Adding_a_comment_loads_the_new_comments_of_others()
    {
        Moments.HotStates.RequestIfOutdated();
        ReceivePage(1);
        var state = Moments.GetMomentsState(1)!;
        Receive(new Msg.CSRspCircleStateLeaveMessage { CircleId = 1, Message = "First!", NewLeaveMessageId = 1 });
        Assert.Equal(["First!"], state.MsgList.Select(message => message.Content));
        Receive(new Msg.CSRspCircleStateLeaveMessage { CircleId = 1, Message = "Third!", NewLeaveMessageId = 3 });
        Assert.Equal(1u, Requests.OfType<Msg.CSReqPullCircleStateMessage>().Single().MessageId);
        Receive(new Msg.CSRspPullCircleStateMessage { CircleId = 1, Messages = { Comment(2), Comment(3) } });
        Assert.Equal([1u, 2u, 3u], state.MsgList.Select(message => message.Number));

        // A comment that the server has already deleted disappears here, too.
        Moments.ReqDeleteMessage(1, 2);
        Receive(new Msg.CSRspCircleStateRemoveMessage(), Msg.RESULT.CircleStateMessageNotExist);
        Assert.Equal([1u, 3u], state.MsgList.Select(message => message.Number));
        Moments.ReqAddMessage(1, 0, "Where is it?");
        Receive(new Msg.CSRspCircleStateLeaveMessage(), Msg.RESULT.CircleStateIdNotExist);
        Assert.Equal("", Listed);
    }

    [Fact]
    public void Comments_of_ignored_players_are_hidden()
    {
        Moments.HotStates.RequestIfOutdated();
        ReceivePage(1);
        Receive(new Msg.CSRspPullCircleStateMessage { CircleId = 1, Messages = { Comment(1) } });
        Assert.Single(Moments.GetMomentsState(1)!.MsgSimpleList);
        Receive(new Msg.CSRspDefriend { Ids = { "pip" } });
        Assert.Empty(Moments.GetMomentsState(1)!.MsgSimpleList);
    }

    [Fact]
    public void Comments_that_were_deleted_while_the_player_was_offline_disappear()
    {
        Moments.HotStates.RequestIfOutdated();
        ReceivePage(1);
        Receive(new Msg.CSRspPullCircleStateMessage { CircleId = 1, Messages = { Comment(1) } });
        var update = new Msg.CSRspGetCircleStateDatas { Ids = { 1 }, States = { CreatePost(1) } };
        Receive(update);
        Assert.Single(Moments.GetMomentsState(1)!.MsgList);

        Login(Account());
        Receive(update);
        Assert.Empty(Moments.GetMomentsState(1)!.MsgList);
    }

    [Fact]
    public void Old_notifications_count_as_read_on_a_new_machine()
    {
        var login = Account("newcomer");
        login.Circle = new() { Open = true, CircleNotices = { Notice(1, hours: 25), Notice(2, hours: 23), Notice(3, hours: 1) } };
        Login(login);
        Assert.Equal(2, Moments.GetNoticeUnreadCnt());
        Moments.SetNoticeRead(Moments.GetMomentsNotices(Msg.CIRCLENOTICE_TYPE.LikeState)[0]);
        Login(login);
        Assert.Equal([2u],
            Moments.GetMomentsNotices(Msg.CIRCLENOTICE_TYPE.LikeState).Where(notice => !notice.IsRead).Select(notice => notice.ID));

        // Likes cause no notifications while the board is closed.
        login.Circle.Open = false;
        Login(login);
        Assert.Equal(0, Moments.GetNoticeUnreadCnt());
    }

    private Msg.CSReqPullHotSpotCircleStates Last => Requests.OfType<Msg.CSReqPullHotSpotCircleStates>().Last();

    private void ReceivePage(params ulong[] ids) =>
        Receive(new Msg.CSRspPullHotSpotCircleStates { States = { ids.Select(id => CreatePost(id)) } });

    private void ReceiveOwnFeed(params ulong[] ids) =>
        Receive(new Msg.CSRspPullCircleStates { States = { ids.Select(id => CreatePost(id)) } });

    private static Msg.CSDTCircleStateData CreatePost(ulong id, bool forbidden = false) =>
        new() { Id = id, PlayerId = id % 2 == 0 ? "even" : "odd", Content = $"{id}", IsForbidden = forbidden };

    private static Msg.CSDTCircleLeaveMessage Comment(uint id) => new() { Id = id, Who = "pip", Message = $"{id}" };

    private static Msg.CSDTCircleNotice Notice(uint id, int hours) =>
        new() { Id = id, Type = Msg.CIRCLENOTICE_TYPE.LikeState, Ts = 1_000_000 - hours * 3600 };
}
