namespace Skirmish.Content;

/// <summary>A file to download, the path to save it to, and the callback.</summary>
public sealed record ThreadEvent(string Url, string SavePath, Action<NotiData>? Callback = null);

/// <summary>The result of a download. <see cref="Error"/> is null if the file was saved.</summary>
public sealed record NotiData(string evName, string Url, string SavePath, string? Error);

/// <summary>
/// Downloads files from the content delivery network (CDN). At most one download starts and one result is reported per frame, so that many
/// pictures at once do not cause a hitch. Requests for the same address share one download.
/// </summary>
[AutoCreateSingleton]
public sealed class FileDownloadMgr : Singleton<FileDownloadMgr>
{
    public const string FinishOne = "UPDATE_FINISH_ONE";
    public const string Failed = "UPDATE_ERROR";
    public const string NotVerFolder = "NotVer/";
    public const string VirtualRes = "/Res/";

    private const int MaxParallel = 5;

    private readonly Dictionary<string, Download> _byUrl = [];
    private readonly Queue<Download> _waiting = new();
    private readonly List<Download> _running = [];
    private readonly Queue<Download> _finished = new();

    public string CDNBaseUrl { get; set; } = "";

    public string CDNReserveUrl { get; set; } = "";

    /// <summary>Used if the server has not specified an address.</summary>
    public string DefaultCdnUrl { get; set; } = AppUtil.GetDefaultCdnUrl();

    public string BaseSavePath { get; set; } = "";

    /// <summary>A download fails if the server sends nothing for this time.</summary>
    public TimeSpan Timeout { get; set; } = TimeSpan.FromSeconds(30);

    public override void Initialize() => Scheduler.Instance.AddFrameTask(Update);

    public override void Uninitialize() => Scheduler.Instance.RemoveTask(Update);

    public void AddEvent(ThreadEvent ev)
    {
        if (_byUrl.TryGetValue(ev.Url, out var download))
        {
            download.Callback += ev.Callback;
            return;
        }

        download = new Download(ev.Url, ev.SavePath) { Callback = ev.Callback };
        _byUrl.Add(ev.Url, download);
        _waiting.Enqueue(download);
    }

    private void Update()
    {
        if (_finished.TryDequeue(out var finished))
            Notify(finished);
        if (_running.Count < MaxParallel && _waiting.TryDequeue(out var next))
        {
            next.Start(Timeout);
            _running.Add(next);
        }
        CollectFinished();
    }

    private void CollectFinished()
    {
        for (var i = _running.Count - 1; i >= 0; i--)
        {
            if (!_running[i].IsDone)
                continue;

            _finished.Enqueue(_running[i]);
            _running.RemoveAt(i);
        }
    }

    private void Notify(Download download)
    {
        // Later requests for this address start a new download, even those of the callbacks.
        _byUrl.Remove(download.Url);
        var error = download.Error;
        var result = new NotiData(error is null ? FinishOne : Failed, download.Url, download.SavePath, error);
        foreach (var callback in Delegate.EnumerateInvocationList(download.Callback))
        {
            try
            {
                callback(result);
            }
            catch (Exception e)
            {
                Log.Exception(e, $"A callback for {download.Url} failed");
            }
        }
    }
}
