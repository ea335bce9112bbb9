namespace Skirmish.Content;

/// <summary>A file to fetch, where to save it and whom to tell.</summary>
public sealed record ThreadEvent(string Url, string SavePath, Action<NotiData>? Callback = null);

/// <summary>What became of a requested file; <see cref="Error"/> is null when it was saved.</summary>
public sealed record NotiData(string evName, string Url, string SavePath, string? Error);

/// <summary>
/// Fetches files from the content network and saves them. In one frame at most one download starts and one result is told, so
/// that a burst of pictures never shows as a hitch. An address is fetched once, however many ask for it meanwhile.
/// </summary>
[AutoCreateSingleton]
public sealed class FileDownloadMgr : Singleton<FileDownloadMgr>
{
    public const string FinishOne = "UPDATE_FINISH_ONE";
    public const string Failed = "UPDATE_ERROR";
    public const string NotVerFolder = "NotVer/";
    public const string VirtualRes = "/Res/";

    private const int MostAtOnce = 5;

    private readonly Dictionary<string, Download> _known = [];
    private readonly Queue<Download> _waiting = new();
    private readonly List<Download> _running = [];
    private readonly Queue<Download> _finished = new();

    public string CDNBaseUrl { get; set; } = "";

    public string CDNReserveUrl { get; set; } = "";

    /// <summary>Used where the server named no address.</summary>
    public string DefaultCdnUrl { get; set; } = "";

    public string BaseSavePath { get; set; } = "";

    /// <summary>How long a server may send nothing before the download has failed.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    public override void Initialize() => Scheduler.Instance.AddFrameTask(Update);

    public override void Uninitialize() => Scheduler.Instance.RemoveTask(Update);

    public void AddEvent(ThreadEvent ev)
    {
        if (_known.TryGetValue(ev.Url, out var download))
        {
            download.Callback += ev.Callback;
            return;
        }

        download = new Download(ev.Url, ev.SavePath) { Callback = ev.Callback };
        _known.Add(ev.Url, download);
        _waiting.Enqueue(download);
    }

    private void Update()
    {
        if (_finished.TryDequeue(out var told))
            Tell(told);
        if (_running.Count < MostAtOnce && _waiting.TryDequeue(out var next))
        {
            next.Start(Patience);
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

    private void Tell(Download download)
    {
        // Whoever asks again from now on, in the callback too, wants a new download.
        _known.Remove(download.Url);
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
                Log.Exception(e, $"Who asked for {download.Url}");
            }
        }
    }
}
