namespace Skirmish.Content;

/// <summary>
/// Updates the data files to the version that the server specifies. Files that differ are downloaded, and compared with the digests
/// in the list of files. They replace the old ones only when all of them have arrived.
/// </summary>
public sealed class ResourceUpdate(string version)
{
    // After this number of consecutive failures there is a delay, and after twice as many the player is asked whether to continue.
    private const int FailuresBeforeDelay = 6;
    private const float RetryDelay = 5;

    private readonly Dictionary<string, string> _remaining = [];
    private string[] _changed = [];
    private string _baseUrl = "";
    private int _failures;

    /// <summary>Called once: with null when the update is complete, or with the reason why it cannot start or finish.</summary>
    public Action<string?>? Finished { get; set; }

    /// <summary>Called with the reason why a file did not arrive. The file is requested again.</summary>
    public Action<string>? Failed { get; set; }

    /// <summary>Called after too many failures. Call <see cref="Resume"/> to continue.</summary>
    public Action? Stuck { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress => _changed.Length == 0 ? 0 : 1 - (float)_remaining.Count / _changed.Length;

    private static string Folder => ResUtility.LocalizedDataPath;

    // Files that have arrived are kept here, so that the next start of the game can continue the update.
    private static string NewFolder => Folder + "new/";

    private static string ListPath => Folder + ResUtility.FilesName;

    private static string NewListPath => NewFolder + ResUtility.FilesName;

    /// <summary>
    /// Returns to the packaged files. They are not copied, because files that are missing in the data folder are read from the
    /// package.
    /// </summary>
    public static void UsePackaged()
    {
        Utility.TryDelete(Folder);
        Utility.TryWriteAllBytes(ListPath, Utility.ReadStreamingAssetsBytes(ResUtility.LocalizelAppContentPath + ResUtility.FilesName));
        ResManager.WriteResVer(ResManager.StartResVer);

        // Texts and tables may have been read from the deleted files.
        ResUtility.NotifyResUpdate();
    }

    /// <param name="baseUrls">The base addresses. The next one is used if the previous one does not have the version.</param>
    public void Start(params ReadOnlySpan<string> baseUrls)
    {
        string[] fallbacks = [.. baseUrls[1..]];

        // All clients use this folder, also those on desktop systems.
        _baseUrl = $"{baseUrls[0]}/VerRes/{Device.Version}/android/{version}/";
        Fetch(ResUtility.FilesName, NewListPath, error =>
        {
            // A captive portal answers every request with its own page.
            if (error == null && Read(NewListPath).Count == 0)
                error = "The list of files is missing or invalid.";
            if (error == null)
                FetchMissing();
            else if (fallbacks.Length > 0)
                Start(fallbacks);
            else
                Finished?.Invoke(error);
        });
    }

    public void Resume()
    {
        _failures = 0;
        foreach (var path in _remaining.Keys)
            Fetch(path);
    }

    // Files that are the same in the last version exist already, as a copy or in the package.
    private void FetchMissing()
    {
        var changed = Read(NewListPath).Except(Read(ListPath)).ToList();
        _changed = [.. changed.Select(file => file.Key)];
        foreach (var (path, digest) in changed)
            if (DigestOf(path) != digest)
                _remaining[path] = digest;
        if (_remaining.Count == 0)
            Finish();
        else
            Resume();
    }

    // The first folder of the path, for the group, only exists on this machine.
    private void Fetch(string path) => Fetch(path[(path.IndexOf('/') + 1)..], NewFolder + path, error => OnDownloaded(path, error));

    private void Fetch(string name, string savePath, Action<string?> done) =>
        FileDownloadMgr.Instance.AddEvent(new($"{_baseUrl}{name}.{version}", savePath, file => done(file.Error)));

    private void OnDownloaded(string path, string? error)
    {
        if (!_remaining.TryGetValue(path, out var digest))
            return;
        if (error == null && DigestOf(path) == digest)
        {
            _failures = 0;
            _remaining.Remove(path);
            if (_remaining.Count == 0)
                Finish();
            return;
        }

        Failed?.Invoke(error ?? "The digest does not match the list of files.");
        _failures++;
        if (_failures < 2 * FailuresBeforeDelay)
            Scheduler.Instance.AddSingleTask(() => Fetch(path), _failures == FailuresBeforeDelay ? RetryDelay : 0);
        else if (_failures == 2 * FailuresBeforeDelay)
            Stuck?.Invoke();
    }

    private void Finish()
    {
        // If this fails or the game ends now, the next start uses the packaged files.
        ResManager.WriteResVer(ResManager.EmptyResVer);
        try
        {
            foreach (var path in _changed.Append(ResUtility.FilesName))
            {
                Utility.EnsureParentFolder(Folder + path);
                File.Move(NewFolder + path, Folder + path, overwrite: true);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Finished?.Invoke(e.Message);
            return;
        }
        Utility.TryDelete(NewFolder);
        ResManager.WriteResVer(version);
        Finished?.Invoke(null);
    }

    private static string? DigestOf(string path) => File.Exists(NewFolder + path) ? ResUtility.md5file(NewFolder + path) : null;

    // Format of a line: group|path|digest|size. Paths that lead out of the folder are ignored.
    private static Dictionary<string, string> Read(string list)
    {
        var files = new Dictionary<string, string>();
        foreach (var line in Utility.SafeReadAllLines(list))
            if (line.Split('|') is [("1" or "2") and var group, var path, var digest, _] && Utility.PathBelow(Folder, path) != null)
                files[$"d{group}/{path}"] = digest;
        return files;
    }
}
