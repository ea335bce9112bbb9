namespace Skirmish.Lobby.Tests;

public class MomentsTests : LobbyTest
{
    private static MomentsMgr Moments => MomentsMgr.Instance;

    private static string Listed => string.Join(' ', Moments.HotStates.States.Select(state => state.Number));

    [Fact]
    public void A_feed_grows_at_both_ends_and_asks_for_nothing_twice()
    {
        Moments.HotStates.Look();
        Moments.HotStates.GetHistory();
        Assert.Equal((0ul, 10), Asked.OfType<Msg.CSReqPullHotSpotCircleStates>().Select(ask => (ask.CircleId, ask.Count)).Single());
        Page(9, 8, 7);
        Moments.HotStates.GetHistory();
        Page(7, 6);
        Moments.HotStates.GetNew();
        Assert.Equal((9ul, -10), (Last.CircleId, Last.Count));
        Page(11, 10);
        Assert.Equal("11 10 9 8 7 6", Listed);

        Moments.HotStates.GetHistory();
        Page();
        var count = Asked.Count;
        Moments.HotStates.GetHistory();
        Assert.Equal((true, count), (Moments.HotStates.EndHistory, Asked.Count));
    }

    [Fact]
    public void News_that_comes_while_an_older_page_is_on_its_way_is_asked_for_after_it()
    {
        Moments.HotStates.Look();
        Page(9, 8);
        Moments.HotStates.GetHistory();
        Say(new Msg.CSNTFCircleStateInitOK());
        Moments.HotStates.Look();
        Page(7);
        Moments.HotStates.Look();
        Assert.Equal((9ul, -10), (Last.CircleId, Last.Count));
    }

    [Fact]
    public void What_does_not_come_is_asked_for_again_only_after_a_while()
    {
        Moments.HotStates.GetHistory();
        Wait();
        Moments.HotStates.GetHistory();
        Assert.Single(Asked.OfType<Msg.CSReqPullHotSpotCircleStates>());
        Clock.Advance(6);
        Moments.HotStates.GetHistory();
        Assert.Equal(2, Asked.OfType<Msg.CSReqPullHotSpotCircleStates>().Count());
    }

    [Fact]
    public void Whoever_is_banned_disappears_with_all_that_he_has_pinned_up_and_comes_back_with_it()
    {
        Moments.HotStates.Look();
        Page(4, 3, 2, 1);
        Say(new Msg.CSRspGetCircleStateDatas { Ids = { 4 }, States = { Make(4, forbidden: true) } });
        Assert.Equal("3 1", Listed);
        Say(new Msg.CSRspGetCircleStateDatas { Ids = { 2, 3 }, States = { Make(2) } });
        Assert.Equal("4 2 1", Listed);
        Assert.True(Moments.CheckStateDeleted(3));
    }

    [Fact]
    public void Of_five_likes_in_a_moment_the_last_one_is_too_many()
    {
        Moments.HotStates.Look();
        Page(1);
        var state = Moments.GetMomentsState(1)!;
        for (var i = 0; i < 5; i++)
        {
            Moments.ReqLike(state, !state.IsLiked);
            if (i < 4)
                Say(new Msg.CSRspLikeCircleState { CircleId = 1, Like = !state.IsLiked });
        }
        Assert.Equal(4, Asked.OfType<Msg.CSReqLikeCircleState>().Count());
        Assert.Equal(Texts.Get("Mom_58"), Tips[^1]);
        Clock.Advance(2);
        Moments.ReqLike(state, like: true);
        Assert.Equal(5, Asked.OfType<Msg.CSReqLikeCircleState>().Count());
    }

    [Fact]
    public void Comments_of_others_that_came_meanwhile_are_fetched_with_the_own_one()
    {
        Moments.HotStates.Look();
        Page(1);
        var state = Moments.GetMomentsState(1)!;
        Say(new Msg.CSRspCircleStateLeaveMessage { CircleId = 1, Message = "First!", NewLeaveMessageId = 1 });
        Assert.Equal(["First!"], state.MsgList.Select(message => message.Content));
        Say(new Msg.CSRspCircleStateLeaveMessage { CircleId = 1, Message = "Third!", NewLeaveMessageId = 3 });
        Assert.Equal(1u, Asked.OfType<Msg.CSReqPullCircleStateMessage>().Single().MessageId);
        Say(new Msg.CSRspPullCircleStateMessage { CircleId = 1, Messages = { Comment(2), Comment(3) } });
        Assert.Equal([1u, 2u, 3u], state.MsgList.Select(message => message.Number));

        // One that is gone already goes here too.
        Moments.ReqDeleteMessage(1, 2);
        Say(new Msg.CSRspCircleStateRemoveMessage(), Msg.RESULT.CircleStateMessageNotExist);
        Assert.Equal([1u, 3u], state.MsgList.Select(message => message.Number));
        Moments.ReqAddMessage(1, 0, "Where is it?");
        Say(new Msg.CSRspCircleStateLeaveMessage(), Msg.RESULT.CircleStateIdNotExist);
        Assert.Equal("", Listed);
    }

    [Fact]
    public void Whom_the_player_ignores_he_does_not_read_below_the_notices_of_others()
    {
        Moments.HotStates.Look();
        Page(1);
        Say(new Msg.CSRspPullCircleStateMessage { CircleId = 1, Messages = { Comment(1) } });
        Assert.Single(Moments.GetMomentsState(1)!.MsgSimpleList);
        Say(new Msg.CSRspDefriend { Ids = { "pip" } });
        Assert.Empty(Moments.GetMomentsState(1)!.MsgSimpleList);
    }

    [Fact]
    public void What_is_old_on_a_new_machine_counts_as_read_and_what_was_read_stays_so()
    {
        var login = Account("newcomer");
        login.Circle = new() { Open = true, CircleNotices = { Notice(1, hours: 25), Notice(2, hours: 23), Notice(3, hours: 1) } };
        SignIn(login);
        Assert.Equal(2, Moments.GetNoticeUnreadCnt());
        Moments.SetNoticeRead(Moments.GetMomentsNotices(Msg.CIRCLENOTICE_TYPE.LikeState)[0]);
        SignIn(login);
        Assert.Equal([2u], Moments.GetMomentsNotices(Msg.CIRCLENOTICE_TYPE.LikeState).Where(notice => !notice.IsRead).Select(notice => notice.ID));

        // While the board is closed nobody hears of likes.
        login.Circle.Open = false;
        SignIn(login);
        Assert.Equal(0, Moments.GetNoticeUnreadCnt());
    }

    private Msg.CSReqPullHotSpotCircleStates Last => Asked.OfType<Msg.CSReqPullHotSpotCircleStates>().Last();

    private void Page(params ulong[] ids) => Say(new Msg.CSRspPullHotSpotCircleStates { States = { ids.Select(id => Make(id)) } });

    private static Msg.CSDTCircleStateData Make(ulong id, bool forbidden = false) =>
        new() { Id = id, PlayerId = id % 2 == 0 ? "even" : "odd", Content = $"{id}", IsForbidden = forbidden };

    private static Msg.CSDTCircleLeaveMessage Comment(uint id) => new() { Id = id, Who = "pip", Message = $"{id}" };

    private static Msg.CSDTCircleNotice Notice(uint id, int hours) =>
        new() { Id = id, Type = Msg.CIRCLENOTICE_TYPE.LikeState, Ts = 1_000_000 - hours * 3600 };
}
