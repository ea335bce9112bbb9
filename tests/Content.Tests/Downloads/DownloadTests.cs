using System.Diagnostics;

namespace Skirmish.Content.Tests;

public sealed class DownloadTests : GameFolderTests
{
    private readonly FileServer _server = new();
    private readonly List<NotiData> _results = [];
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
    public void Every_download_reports_its_result()
    {
        Utility.EnsureFolder(InData("a"));
        var outside = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        _downloads.Timeout = TimeSpan.FromSeconds(0.1);
        Request("stall", "a/stalled");
        Request("stall-half", "a/half");
        RunUntil(() => _results.Count == 2);

        _downloads.Timeout = TimeSpan.FromSeconds(20);
        Request("ok", "a/good");
        Request("missing", "a/missing");
        Request("break-off", "a/broken");
        Request("huge", "a/huge");
        Request("ok/outside", "../" + Path.GetFileName(outside));
        Request("ok/folder", "a");

        RunUntil(() => _results.Count == 8);

        Assert.Equal("/ok", Utility.SafeReadAllText(InData("a/good")));
        Assert.Equal(["good"], Directory.GetFileSystemEntries(InData("a")).Select(Path.GetFileName));
        Assert.Equal("UPDATE_FINISH_ONE", ResultOf("ok").evName);
        Assert.Null(ResultOf("ok").Error);
        Assert.Contains("404", ResultOf("missing").Error);
        Assert.Contains("sent nothing", ResultOf("stall").Error);
        Assert.Contains("sent nothing", ResultOf("stall-half").Error);
        Assert.Contains("ended prematurely", ResultOf("break-off").Error);
        Assert.Contains("larger than", ResultOf("huge").Error);
        Assert.Contains("outside", ResultOf("ok/outside").Error);
        Assert.Equal("UPDATE_ERROR", ResultOf("ok/folder").evName);
        Assert.DoesNotContain("/ok/outside", _server.Requests);
    }

    [Fact]
    public void Simultaneous_requests_for_a_URL_share_one_download()
    {
        _downloads.AddEvent(new(_server.Address + "/ok", InData("a"), _ => throw new InvalidOperationException("on purpose")));
        Request("ok", "a");
        Request("ok", "a");
        _downloads.AddEvent(new(_server.Address + "/ok", InData("a"), _ => Request("ok", "a")));

        RunUntil(() => _results.Count == 3);

        Assert.Equal(["/ok", "/ok"], _server.Requests);
    }

    [Fact]
    public void Five_downloads_run_in_parallel_and_one_callback_is_called_per_frame()
    {
        for (var i = 0; i < 7; i++)
            Request($"ok/{i}", $"{i}");

        for (var frames = 0; _results.Count < 7; frames++)
        {
            var before = _results.Count;
            Scheduler.Instance.UpdateFrame();
            Assert.InRange(_results.Count - before, 0, 1);
            Assert.InRange(_server.Requests.Length, 0, Math.Min(frames + 1, _results.Count + 6));
            Thread.Sleep(1);
        }
        Assert.Equal(7, _server.Requests.Length);
    }

    [Fact]
    public void Downloads_of_replays_alternate_between_the_main_and_the_fallback_URL()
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
    public void Paths_of_replays_cannot_leave_the_cache()
    {
        Utility.SafeWriteAllText(InData("secret"), "");

        Assert.Equal(DataState.Error, CdnFileData.ReqFileData("../../secret", null, inCache: true).State);
        CdnFileData.DeleteFile("../secret", inCache: false);

        Assert.True(File.Exists(InData("secret")));
    }

    private static string InData(string path) => Path.Combine(Device.DataFolder, path);

    private void Request(string path, string savePath) =>
        _downloads.AddEvent(new($"{_server.Address}/{path}", InData(savePath), _results.Add));

    private NotiData ResultOf(string path) => Assert.Single(_results, result => result.Url == $"{_server.Address}/{path}");

    private static void RunUntil(Func<bool> done)
    {
        var watch = Stopwatch.StartNew();
        while (!done())
        {
            Assert.True(watch.Elapsed < TimeSpan.FromSeconds(20), "A download never finished.");
            Scheduler.Instance.UpdateFrame();
            Thread.Sleep(1);
        }
    }
}
