using System.Diagnostics;

namespace Skirmish.Content.Tests;

public sealed class DownloadTests : GameFolderTests
{
    private readonly FileServer _server = new();
    private readonly List<NotiData> _told = [];
    private readonly FileDownloadMgr _downloads = FileDownloadMgr.Instance;

    public DownloadTests()
    {
        _downloads.CDNBaseUrl = _server.Address + "/missing";
        _downloads.CDNReserveUrl = _server.Address + "/ok";
    }

    public override void Dispose()
    {
        FileDownloadMgr.DestroyInstance();
        _server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Every_request_is_answered_as_what_became_of_it()
    {
        Utility.EnsureFolder(InData("a"));
        var outside = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        _downloads.Timeout = TimeSpan.FromSeconds(0.1);
        Ask("stall", "a/stalled");
        Ask("stall-half", "a/half");
        RunUntil(() => _told.Count == 2);

        _downloads.Timeout = TimeSpan.FromSeconds(20);
        Ask("ok", "a/good");
        Ask("missing", "a/missing");
        Ask("break-off", "a/broken");
        Ask("huge", "a/huge");
        Ask("ok/outside", "../" + Path.GetFileName(outside));
        Ask("ok/folder", "a");

        RunUntil(() => _told.Count == 8);

        Assert.Equal("/ok", Utility.SafeReadAllText(InData("a/good")));
        Assert.Equal(["good"], Directory.GetFileSystemEntries(InData("a")).Select(Path.GetFileName));
        Assert.Equal("UPDATE_FINISH_ONE", Told("ok").evName);
        Assert.Null(Told("ok").Error);
        Assert.Contains("404", Told("missing").Error);
        Assert.Contains("sent nothing", Told("stall").Error);
        Assert.Contains("sent nothing", Told("stall-half").Error);
        Assert.Contains("ended prematurely", Told("break-off").Error);
        Assert.Contains("larger than", Told("huge").Error);
        Assert.Contains("outside", Told("ok/outside").Error);
        Assert.Equal("UPDATE_ERROR", Told("ok/folder").evName);
        Assert.DoesNotContain("/ok/outside", _server.Requests);
    }

    [Fact]
    public void An_address_is_fetched_once_for_all_who_ask_and_none_can_spoil_it_for_the_others()
    {
        _downloads.AddEvent(new(_server.Address + "/ok", InData("a"), _ => throw new InvalidOperationException("not my day")));
        Ask("ok", "a");
        Ask("ok", "a");
        _downloads.AddEvent(new(_server.Address + "/ok", InData("a"), _ => Ask("ok", "a")));

        RunUntil(() => _told.Count == 3);

        Assert.Equal(["/ok", "/ok"], _server.Requests);
    }

    [Fact]
    public void Five_run_at_once_and_one_is_told_in_a_frame()
    {
        for (var i = 0; i < 7; i++)
            Ask($"ok/{i}", $"{i}");

        for (var frames = 0; _told.Count < 7; frames++)
        {
            var before = _told.Count;
            Scheduler.Instance.UpdateFrame();
            Assert.InRange(_told.Count - before, 0, 1);
            Assert.InRange(_server.Requests.Length, 0, Math.Min(frames + 1, _told.Count + 6));
            Thread.Sleep(1);
        }
        Assert.Equal(7, _server.Requests.Length);
    }

    [Fact]
    public void A_replay_part_comes_from_the_main_and_the_reserve_address_in_turn()
    {
        byte[]? content = null;
        var file = CdnFileData.ReqFileData("replay/base", bytes => content = bytes, inCache: true, maxRetryCnt: 3);
        RunUntil(() => file.State != DataState.Downloading);

        Assert.Equal((DataState.Loaded, "/ok/replay/base".Length), (file.State, content?.Length));
        Assert.Equal(["/missing/replay/base", "/ok/replay/base"], _server.Requests);

        content = null;
        Assert.Equal(DataState.Loaded, CdnFileData.ReqFileData("replay/base", bytes => content = bytes, inCache: true).State);
        Assert.NotNull(content);

        CdnFileData.DeleteFile("replay/base", inCache: true);
        file = CdnFileData.ReqFileData("replay/base", bytes => content = bytes, inCache: true, maxRetryCnt: 1);
        RunUntil(() => file.State != DataState.Downloading);
        Assert.Equal((DataState.Error, null), (file.State, content));
    }

    [Fact]
    public void A_replay_part_cannot_be_named_out_of_the_cache()
    {
        Utility.SafeWriteAllText(InData("secret"), "");

        Assert.Equal(DataState.Error, CdnFileData.ReqFileData("../../secret", null, inCache: true).State);
        CdnFileData.DeleteFile("../secret", inCache: false);

        Assert.True(File.Exists(InData("secret")));
    }

    private static string InData(string path) => Path.Combine(Device.DataFolder, path);

    private void Ask(string path, string savePath) =>
        _downloads.AddEvent(new($"{_server.Address}/{path}", InData(savePath), _told.Add));

    private NotiData Told(string path) => Assert.Single(_told, result => result.Url == $"{_server.Address}/{path}");

    private static void RunUntil(Func<bool> done)
    {
        var watch = Stopwatch.StartNew();
        while (!done())
        {
            Assert.True(watch.Elapsed < TimeSpan.FromSeconds(20), "Somebody was never answered.");
            Scheduler.Instance.UpdateFrame();
            Thread.Sleep(1);
        }
    }
}
