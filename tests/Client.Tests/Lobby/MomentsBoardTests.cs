/*
 * Tests the board with the players' posts: loading long lists, drafts of comments, late answers
 * and restored tabs. The constructor opens the screen, and most tests then work with its detail
 * view and the feeds of MomentsMgr. The test with ten thousand posts uses a feed of its own
 * instead, which SendPage fills without a server.
 */
using System.Diagnostics;
using Google.Protobuf.Collections;
using Skirmish.Scenes;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Lobby;

public sealed class MomentsBoardTests : SceneTest
{
    private const int PostCount = 10_000;

    /// <summary>
    /// Adds up the posts that the feed has asked for, which can be more than it received.
    /// </summary>
    private int _fetched;

    public MomentsBoardTests()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIHallMoments));
        Frames(5);
    }

    private static MomentsBoard Board => UIHallMoments.Instance.SceneNode.GetAllBelow<MomentsBoard>().First();

    [Fact]
    public void Ten_thousand_posts_only_create_visible_rows_and_load_at_constant_speed()
    {
        var (board, feed) = (Board, new MomentsFeed(SendPage));
        board.Show(feed);
        Frames(5);
        // Showing the board may load the first few pages, but not the whole history.
        Assert.InRange(_fetched, 10, 30);

        var (rows, pages) = (0, new List<(double Time, double Bytes)>());
        while (!feed.EndHistory)
        {
            // Only allocations of this thread are counted, so work on other threads does not
            // distort the comparison.
            var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            // Jumping to the end makes the list ask for the next page, so each round of the loop
            // measures one step.
            board.List.JumpTo(feed.States.Count);
            Frames(1);
            pages.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes));
            rows = Math.Max(rows, board.List.SceneNode.GetAllBelow<UIMomentsStateItem>().Count());
        }
        Assert.Equal(PostCount, feed.States.Count);
        // The rows must be reused: their number depends on the height of the screen, not on the
        // number of posts.
        Assert.InRange(rows, 2, 12);
        // Divides the cheapest of the last hundred pages by the cheapest of pages 10 to 109, so
        // 1.5 allows half as many bytes again. The first ten pages are left out as a warm-up, and
        // with fewer than 110 pages the ranges would throw.
        Assert.InRange(Growth(page => page.Bytes), 0, 1.5);
        Assert.InRange(Growth(page => page.Time), 0, 3);

        // Compares the minimum of a hundred pages, because other processes can only make them slower.
        double Growth(Func<(double Time, double Bytes), double> cost) => pages[^100..].Min(cost) / pages[10..110].Min(cost);
    }

    [Fact]
    public void Each_post_keeps_its_own_draft_of_a_comment()
    {
        var (detail, states) = (Board.Detail, MomentsMgr.Instance.HotStates.States);
        // Zip stops after the two comments, so only the first two posts get a draft.
        foreach (var (state, comment) in states.Zip(["Was it you?", "I have cheese."]))
        {
            detail.Show(state);
            // The second post must start empty although the first one has just received text in
            // the same field.
            Assert.Equal("", detail.IFMsg.Text);
            detail.IFMsg.Text = comment;
        }
        detail.Show(states[0]);
        Assert.Equal("Was it you?", detail.IFMsg.Text);
        detail.Show(states[1]);
        Assert.Equal("I have cheese.", detail.IFMsg.Text);
    }

    [Fact]
    public void A_post_that_loads_late_does_not_replace_another_open_one()
    {
        var (detail, state) = (Board.Detail, MomentsMgr.Instance.HotStates.States[1]);
        detail.Find(987);
        ReceivePost(987);
        Assert.Equal(987u, detail.Data!.Number);
        detail.Find(988);
        // Another post is opened while 988 is still on its way, so the answer comes too late to be
        // shown.
        detail.Show(state);
        ReceivePost(988);
        Assert.Equal(state, detail.Data);

        static void ReceivePost(ulong number) => Server.Receive(Envelope.Wrap(new Msg.CSRspGetCircleStateDatas
        {
            Ids = { number }, States = { new Msg.CSDTCircleStateData { Id = number, PlayerId = "Pip" } },
        }));
    }

    [Fact]
    public void An_open_post_closes_when_it_disappears_from_the_list()
    {
        var (detail, feed) = (Board.Detail, MomentsMgr.Instance.MyMoments);
        var state = feed.States[1];
        detail.Show(state);
        Frames(2);

        // Following somebody loads the list again, which must not interrupt the player.
        Server.Receive(Envelope.Wrap(new Msg.CSRspFollowPlayer { FollowInfo = new() { Base = new() { Id = "Bobbin" } } }));
        Frames(5);
        Assert.Equal(state, detail.Data);

        feed = MomentsMgr.Instance.HotStates;
        Board.Show(feed);
        // With the whole history loaded, no further page can change the list while the post is
        // deleted.
        Until(() => feed.EndHistory);
        state = feed.States[1];
        detail.Show(state);
        Frames(2);
        Server.Receive(Envelope.Wrap(new Msg.CSNTFDeleteHotSpotCircleState { CircleId = state.Number }));
        Frames(2);
        Assert.NotEqual(state, detail.Data);
    }

    [Fact]
    public void The_tab_with_the_reactions_can_be_restored()
    {
        var board = UIHallMoments.Instance;
        board.Open(new MomentsTarget(eMomentsShowType.Message, 0));
        board.SceneNode.GetAllBelow<UIMomentsMessage>().Single().Tab.TabClickEvent.Raise(1);
        var target = board.Target;
        // Another section is opened in between, so that the saved target has something to restore.
        board.Open(new MomentsTarget(eMomentsShowType.Hot, 0));
        Frames(2);
        board.Open(target);
        Assert.Equal(target, board.Target);
        Assert.Equal(1, target.Tab);
    }

    /// <summary>
    /// Sends posts with falling numbers, starting below the given one, or at 10000 for 0. After
    /// 9991 a request for 10 gives 9990 to 9981, after 4 only 3, 2 and 1 are left, and after 1 the
    /// page is empty. A negative count also gives an empty page. The text is repeated 1 to 30 times
    /// depending on the number, so that the rows differ in height.
    /// </summary>
    private void SendPage(ulong number, int count, Action<RepeatedField<Msg.CSDTCircleStateData>?> done)
    {
        var first = number == 0 ? PostCount : (int)number - 1;
        var page = Enumerable.Range(0, count < 0 ? 0 : Math.Min(count, first)).Select(i => new Msg.CSDTCircleStateData
        {
            Id = (ulong)(first - i), PlayerId = "Pip", Content = string.Concat(Enumerable.Repeat("Soup again. ", 1 + (first - i) % 30)),
        });
        _fetched += Math.Max(0, count);
        done([.. page]);
    }
}
