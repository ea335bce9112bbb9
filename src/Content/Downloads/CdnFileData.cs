namespace Skirmish.Content;

public enum DataState { Idle, Downloading, Loaded, Error }

/// <summary>
/// The content of a file on the content delivery network (CDN). It is read from the local cache, or downloaded into it. Attempts
/// alternate between the main and the fallback address.
/// </summary>
public sealed class CdnFileData
{
    // Days that a file stays in the cache.
    private const int CacheDays = 30;

    private readonly int _maxRetryCnt;
    private Action<byte[]?>? _resultCallback;
    private int _retryCnt;

    private CdnFileData(string relativePath, Action<byte[]?>? callback, bool inCache, int maxRetryCnt)
    {
        RelativeFilePath = relativePath;
        AbsFilePath = FindPath(relativePath, inCache);
        _resultCallback = callback;
        _maxRetryCnt = maxRetryCnt;
    }

    public DataState State { get; private set; }

    public string RelativeFilePath { get; }

    /// <summary>Null if the path would lead out of the cache.</summary>
    public string? AbsFilePath { get; }

    /// <summary>The folder of a battle's replay, with a trailing "/".</summary>
    public static string ReplayFolder(uint battle) => $"replay/{battle}/";

    /// <summary>
    /// Requests a file. The callback is called once: with the content, or with null after the last attempt has failed. If the file
    /// is in the cache, it is called before this method returns.
    /// </summary>
    public static CdnFileData ReqFileData(string relativePath, Action<byte[]?>? callback, bool inCache, int maxRetryCnt = 1)
    {
        var file = new CdnFileData(relativePath, callback, inCache, maxRetryCnt);
        if (file.AbsFilePath is null)
            file.Finish(null);
        else if (File.Exists(file.AbsFilePath))
            file.LoadLocalFile();
        else
            file.TryDownload();
        return file;
    }

    public static void DeleteFile(string relativePath, bool inCache)
    {
        if (FindPath(relativePath, inCache) is { } path)
            Utility.TryDelete(path);
    }

    /// <summary>Deletes old files. They are downloaded again when they are needed.</summary>
    public static void CleanCache()
    {
        var cache = new DirectoryInfo(RootOf(inCache: true));
        if (!cache.Exists)
            return;
        foreach (var file in cache.EnumerateFiles("*", SearchOption.AllDirectories))
        {
            if (file.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-CacheDays))
                Utility.TryDelete(file.FullName);
        }
        foreach (var folder in cache.GetDirectories("*", SearchOption.AllDirectories).Reverse())
        {
            if (!folder.EnumerateFileSystemInfos().Any())
                Utility.TryDelete(folder.FullName);
        }
    }

    private static string RootOf(bool inCache) => Path.Combine(inCache ? Device.CacheFolder : Device.DataFolder, "cdn");

    // Returns null if the path leads out of the folder, because paths come from servers and from posts of other players.
    private static string? FindPath(string relativePath, bool inCache) => Utility.PathBelow(RootOf(inCache), relativePath);

    private void TryDownload()
    {
        State = DataState.Downloading;
        var downloader = FileDownloadMgr.Instance;
        var address = _retryCnt++ % 2 == 0 ? downloader.CDNBaseUrl : downloader.CDNReserveUrl;
        if (address == "")
            address = downloader.DefaultCdnUrl != "" ? downloader.DefaultCdnUrl : downloader.CDNBaseUrl;
        downloader.AddEvent(new($"{address}/{RelativeFilePath}", AbsFilePath!, OnFileDownload));
    }

    private void OnFileDownload(NotiData result)
    {
        if (result.Error is null)
            LoadLocalFile();
        else if (_retryCnt < _maxRetryCnt)
            TryDownload();
        else
            Finish(null);
    }

    private void LoadLocalFile() => Finish(Utility.TryReadAllBytes(AbsFilePath!));

    private void Finish(byte[]? content)
    {
        State = content is null ? DataState.Error : DataState.Loaded;
        var callback = _resultCallback;
        _resultCallback = null;
        callback?.Invoke(content);
    }
}
