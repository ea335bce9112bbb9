using Google.Protobuf.Collections;
using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Lobby;

public sealed class MomentsBoardTests : SceneTest
{
    private const int All = 10_000;

    private int _fetched;

    [Fact]
    public void Of_ten_thousand_notices_only_those_in_view_exist_and_only_what_is_read_is_fetched()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIHallMoments));
        Frames(5);
        var board = UIHallMoments.Instance.SceneNode.GetAllBelow<MomentsBoard>().First();
        var feed = new MomentsFeed(Answer);
        board.Show(feed);
        Frames(5);
        Assert.InRange(_fetched, 10, 30);

        var rows = 0;
        while (!feed.EndHistory)
        {
            board.List.JumpTo(feed.States.Count);
            Frames(1);
            rows = Math.Max(rows, board.List.SceneNode.GetAllBelow<UIMomentsStateItem>().Count());
        }
        Assert.Equal(All, feed.States.Count);
        Assert.InRange(rows, 2, 12);
    }

    private void Answer(ulong number, int count, Action<RepeatedField<Msg.CSDTCircleStateData>?> done)
    {
        var first = number == 0 ? All : (int)number - 1;
        var page = Enumerable.Range(0, count < 0 ? 0 : Math.Min(count, first)).Select(i => new Msg.CSDTCircleStateData
        {
            Id = (ulong)(first - i), PlayerId = "Pip", Content = string.Concat(Enumerable.Repeat("Soup again. ", 1 + (first - i) % 30)),
        });
        _fetched += count;
        done([.. page]);
    }
}
