using System.Diagnostics;
using Google.Protobuf.Collections;
using Skirmish.Scenes;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Lobby;

public sealed class MomentsBoardTests : SceneTest
{
    private const int All = 10_000;

    private int _fetched;

    public MomentsBoardTests()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIHallMoments));
        Frames(5);
    }

    private static MomentsBoard Board => UIHallMoments.Instance.SceneNode.GetAllBelow<MomentsBoard>().First();

    [Fact]
    public void Of_ten_thousand_notices_only_those_in_view_exist_and_the_last_page_comes_as_quickly_as_the_first()
    {
        var (board, feed) = (Board, new MomentsFeed(Answer));
        board.Show(feed);
        Frames(5);
        Assert.InRange(_fetched, 10, 30);

        var (rows, pages) = (0, new List<(double Time, double Bytes)>());
        while (!feed.EndHistory)
        {
            var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            board.List.JumpTo(feed.States.Count);
            Frames(1);
            pages.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes));
            rows = Math.Max(rows, board.List.SceneNode.GetAllBelow<UIMomentsStateItem>().Count());
        }
        Assert.Equal(All, feed.States.Count);
        Assert.InRange(rows, 2, 12);
        Assert.InRange(Growth(page => page.Bytes), 0, 1.5);
        Assert.InRange(Growth(page => page.Time), 0, 3);

        // By the best of each hundred: whatever else the machine does only makes pages worse.
        double Growth(Func<(double Time, double Bytes), double> cost) => pages[^100..].Min(cost) / pages[10..110].Min(cost);
    }

    [Fact]
    public void What_was_begun_below_one_notice_waits_there_and_nowhere_else()
    {
        var (detail, states) = (Board.Detail, MomentsMgr.Instance.HotStates.States);
        foreach (var (state, words) in states.Zip(["Was it you?", "I have cheese."]))
        {
            detail.Show(state);
            Assert.Equal("", detail.IFMsg.Text);
            detail.IFMsg.Text = words;
        }
        detail.Show(states[0]);
        Assert.Equal("Was it you?", detail.IFMsg.Text);
        detail.Show(states[1]);
        Assert.Equal("I have cheese.", detail.IFMsg.Text);
    }

    [Fact]
    public void A_notice_that_comes_late_takes_the_place_of_none_that_he_has_opened_meanwhile()
    {
        var (detail, state) = (Board.Detail, MomentsMgr.Instance.HotStates.States[1]);
        detail.Find(987);
        Come(987);
        Assert.Equal(987u, detail.Data!.Number);
        detail.Find(988);
        detail.Show(state);
        Come(988);
        Assert.Equal(state, detail.Data);

        static void Come(ulong number) => Server.Receive(Envelope.Put(new Msg.CSRspGetCircleStateDatas
        {
            Ids = { number }, States = { new Msg.CSDTCircleStateData { Id = number, PlayerId = "Pip" } },
        }));
    }

    private void Answer(ulong number, int count, Action<RepeatedField<Msg.CSDTCircleStateData>?> done)
    {
        var first = number == 0 ? All : (int)number - 1;
        var page = Enumerable.Range(0, count < 0 ? 0 : Math.Min(count, first)).Select(i => new Msg.CSDTCircleStateData
        {
            Id = (ulong)(first - i), PlayerId = "Pip", Content = string.Concat(Enumerable.Repeat("Soup again. ", 1 + (first - i) % 30)),
        });
        _fetched += Math.Max(0, count);
        done([.. page]);
    }
}
