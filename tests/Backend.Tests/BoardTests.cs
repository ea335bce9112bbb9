/*
 * Tests the message board through the requests of connected players: posts, likes, comments,
 * paging, daily limits and the replays that belong to posts. LogIn also raises the stored level so
 * that the player may publish, and Publish, Delete and Read wrap the requests. Where a test needs
 * a full board, it calls Board.AddNotice on the server instead, because players can publish only a
 * few posts per day. Days and hours pass by moving the server's clock.
 */
using System.Diagnostics;
using System.Globalization;

namespace Skirmish.Backend.Tests;

public sealed class BoardTests : IDisposable
{
    private readonly TestHost _host = new();

    [Fact]
    public void Likes_and_comments_notify_the_author_of_a_post()
    {
        // Only the author needs the level for publishing, so the other player logs in through the
        // host directly.
        var (pip, wick) = (LogIn("pip"), _host.LogIn("wick"));
        var state = Publish(pip, "Who took my marble?").PublishCircleState.Data;
        Assert.Equal(state.Content, Read(wick).First().Content);

        // Liking a post several times causes a single notification.
        foreach (var isLiked in new[] { true, false, true })
        {
            var like = new Msg.CSReqLikeCircleState { CircleId = state.Id, Like = isLiked };
            Assert.Equal(Msg.RESULT.Success, _host.Request(wick, like).ErrCode);
        }
        // The text contains markup on purpose: it must come back exactly as it was sent.
        var answer = _host.Request(wick, new Msg.CSReqCircleStateLeaveMessage { CircleId = state.Id, Message = "<b>Me</b>" });
        var read = Read(wick).First();
        Assert.Equal(1u, answer.CircleStateLeaveMessage.NewLeaveMessageId);
        Assert.Equal(("<b>Me</b>", "wick"), (read.Messages[0].Message, read.LikePlayers[0]));
        Assert.Equal(
            [Msg.CIRCLENOTICE_TYPE.LikeState, Msg.CIRCLENOTICE_TYPE.Message],
            _host.Server.Store.Get<BoardNews>("pip").Notices.Select(notice => notice.Type));

        // Only its author can delete a post, and then it disappears for all players.
        Assert.NotEqual(Msg.RESULT.Success, Delete(wick, state.Id).ErrCode);
        Assert.Equal(Msg.RESULT.Success, Delete(pip, state.Id).ErrCode);
        Assert.DoesNotContain(Read(wick), other => other.Id == state.Id);
        // Deleting the post again reports that the id is unknown, which differs from a successful
        // deletion.
        Assert.Equal(Msg.RESULT.CircleStateIdNotExist, Delete(pip, state.Id).ErrCode);
    }

    [Fact]
    public void The_board_keeps_only_the_newest_posts_and_is_read_in_pages()
    {
        var pip = LogIn("pip");
        // With 20 posts more than the capacity, the oldest ones have to be dropped.
        for (var i = 0; i < Board.Capacity + 20; i++)
            Board.AddNotice(_host.Server, "n_otto", new() { Content = $"{i}" }, _host.Server.Now);
        var seen = new List<ulong>();
        // Each page starts after the last id of the previous one. If that id were included, posts
        // would be counted twice and the loop would not reach an empty page.
        for (var page = Read(pip, count: 50); page.Count > 0; page = Read(pip, seen[^1], 50))
            seen.AddRange(page.Select(state => state.Id));
        Assert.Equal(Board.Capacity, seen.Count);
        Assert.Equal(seen.OrderDescending(), seen);
        // A negative count reads towards newer posts. Starting at the fourth id, only three newer
        // ones exist, so three are returned although ten were asked for, still with the newest
        // first.
        Assert.Equal(seen[..3], Read(pip, seen[3], -10).Select(state => state.Id));
    }

    [Fact]
    public void Reading_a_full_board_is_as_fast_as_an_empty_one()
    {
        LogIn("pip");
        // Taken before the board is filled. Measure expects at least one post, so the board is not
        // literally empty at this point.
        var first = Measure();
        for (var i = 0; i < Board.Capacity; i++)
            Board.AddNotice(_host.Server, "n_otto", new() { Content = $"{i}" }, _host.Server.Now);
        // Writes the new posts now, so that the measured commits do not include them.
        _host.Server.Store.Commit();
        var last = Measure();
        // Allocated bytes hardly vary between runs, so their limit is tight. Times depend on the
        // machine's load and get more room.
        Assert.InRange(last.Bytes / first.Bytes, 0, 1.5);
        Assert.InRange(last.Time / first.Time, 0, 5);
    }

    /// <summary>Returns the minimum of many runs, because other processes can only make them slower.</summary>
    private (double Time, double Bytes) Measure()
    {
        var (pip, time, bytes) = (_host.Server.Find("pip")!, double.MaxValue, double.MaxValue);
        for (var i = 0; i < 600; i++)
        {
            // The allocation counter covers the current thread only, so the board is called
            // directly here instead of through a request.
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            Assert.NotEmpty(Board.ShowAll(pip, new() { Count = 10 }).States);
            // The commit belongs to the measurement: a read that marked the whole board as changed
            // would show up here.
            _host.Server.Store.Commit();
            time = Math.Min(time, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            bytes = Math.Min(bytes, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return (time, bytes);
    }

    [Fact]
    public void Only_own_battles_can_be_posted_and_posts_are_limited_per_day()
    {
        var pip = LogIn("pip");
        // None of these three posts may be accepted: a battle that the player has not fought, a
        // text of white space only, and one that is too long. They must not use up the daily limit
        // either, because the loop below still publishes the full number.
        Assert.NotEqual(Msg.RESULT.Success, Publish(pip, "Look!", battle: 12345).ErrCode);
        Assert.NotEqual(Msg.RESULT.Success, Publish(pip, " \n ").ErrCode);
        Assert.NotEqual(Msg.RESULT.Success, Publish(pip, new string('x', 10_000)).ErrCode);
        for (var i = 0; i < Tables.CommonCfgInfo.CirclePublishMaxDayCount; i++)
            Assert.Equal(Msg.RESULT.Success, Publish(pip, $"{i}").ErrCode);
        Assert.Equal(Msg.RESULT.CircleStateForbiddenPublish, Publish(pip, "One more").ErrCode);
        // A full day later the count has to start again, whatever the time of day was.
        _host.Server.ClockOffset += 24 * 60 * 60;
        Assert.Equal(Msg.RESULT.Success, Publish(pip, "Good morning!").ErrCode);
    }

    [Fact]
    public void The_replay_of_a_posted_battle_is_kept_as_long_as_the_post()
    {
        var (pip, replays) = (LogIn("pip"), new List<string>());
        PlayBattle();
        PlayBattle();
        // A replay's folder is named after the number of its battle, which is also the number that
        // a post refers to.
        var posted = uint.Parse(Path.GetFileName(replays[0]), CultureInfo.InvariantCulture);
        var post = Publish(pip, "Watch the corner.", posted).PublishCircleState.Data.Id;

        // Timestamps are coarse, so folders that are created in quick succession may look equally old.
        foreach (var folder in replays)
            Directory.SetLastWriteTimeUtc(folder, DateTime.UtcNow.AddHours(-1));
        // These empty folders are newer than the two replays, which were dated back an hour. That
        // makes the replays the first candidates when old folders are removed after the next
        // battle.
        for (var i = 1; i <= 200; i++)
            Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(replays[0])!, $"{i}"));
        PlayBattle();
        // The first replay is kept by its post, the second has none and is removed, and the third
        // has just been recorded.
        Assert.Equal([true, false, true], replays.Select(Directory.Exists));
        // Deleting the post only releases the replay. The test expects the folder to be gone after
        // one more battle.
        Delete(pip, post);
        PlayBattle();
        Assert.False(Directory.Exists(replays[0]));

        // Waits until the battle is over and the player has left it, because the next call expects
        // to find a single battle on the server.
        void PlayBattle()
        {
            pip.Play(Msg.PVPMODE.Normal);
            _host.Run(() => pip.IsUpToDate);
            var battle = _host.Server.Battles.Single();
            battle.EndNow();
            _host.Run(() => battle.IsOver && pip.Battle == null);
            // Without trimming, GetFileName would return an empty string for a path that ends with
            // a separator.
            replays.Add(Path.TrimEndingDirectorySeparator(_host.Server.Replays.FolderOf(battle)));
        }
    }

    [Fact]
    public void Neighbours_post_and_comment_a_limited_number_of_times()
    {
        var pip = LogIn("pip");
        var state = Publish(pip, "Hello!").PublishCircleState.Data;
        // Two hours pass in eight steps, and the server runs after each one, so the neighbours get
        // several opportunities instead of one long jump.
        for (var i = 0; i < 8; i++)
        {
            _host.Server.ClockOffset += 15 * 60;
            _host.Run(0.1);
        }
        var notice = Read(pip).First(other => other.Id == state.Id);
        Assert.InRange(notice.LikePlayers.Count, 1, 3);
        Assert.InRange(_host.Server.Store.All<Pinned>().Count, 5, 15);
    }

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The level is changed in the server's account after the login, since the account has to exist
    /// first.
    /// </summary>
    private HeadlessPlayer LogIn(string name)
    {
        var player = _host.LogIn(name);
        _host.Server.Store.Get<Account>(name).Login.Base.Lvl = Tables.CommonCfgInfo.CirclePublishNeedLevel;
        return player;
    }

    /// <summary>
    /// A battle number of 0 stands for a post without a battle.
    /// </summary>
    private Msg.CSRspBody Publish(HeadlessPlayer player, string text, uint battle = 0) =>
        _host.Request(player, new Msg.CSReqPublishCircleState { Content = text, PvpId = battle });

    private Msg.CSRspBody Delete(HeadlessPlayer player, ulong id) =>
        _host.Request(player, new Msg.CSReqDeleteCircleState { Id = id });

    /// <summary>
    /// An id of 0 starts at the newest post. Otherwise the result begins next to the given post,
    /// which is not included itself.
    /// </summary>
    private IReadOnlyList<Msg.CSDTCircleStateData> Read(HeadlessPlayer player, ulong from = 0, int count = 10) => _host.Request(
        player, new Msg.CSReqPullHotSpotCircleStates { CircleId = from, Count = count }).PullHotSpotCircleStates.States;
}
