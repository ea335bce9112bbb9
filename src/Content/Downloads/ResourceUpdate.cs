namespace Skirmish.Content;

/// <summary>
/// Brings the data files to the version that the server names: those that differ are fetched, each is compared with what the list
/// of files says of it, and only when all of them are there do they take the place of the old ones.
/// </summary>
public sealed class ResourceUpdate(string version)
{
    // After so many failures in a row it takes a breath, and after twice as many it asks whether to go on.
    private const int Patience = 6;
    private const float Breath = 5;

    private readonly Dictionary<string, string> _left = [];
    private string[] _changed = [];
    private string _network = "";
    private int _failures;

    /// <summary>Told once, when all is in place, or why it cannot begin.</summary>
    public Action<string?>? Finished { get; set; }

    /// <summary>Told why a file did not arrive. It is asked for again.</summary>
    public Action<string>? Failed { get; set; }

    /// <summary>Files refuse to arrive: whoever hears it calls <see cref="GoOn"/>, or gives up.</summary>
    public Action? Stuck { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress => _changed.Length == 0 ? 0 : 1 - (float)_left.Count / _changed.Length;

    private static string Folder => ResUtility.LocalizedDataPath;

    // What has arrived waits here, also for the next start of the game.
    private static string NewFolder => Folder + "new/";

    private static string ListPath => Folder + ResUtility.FilesName;

    private static string NewListPath => NewFolder + ResUtility.FilesName;

    /// <summary>
    /// Back to the files that came with the program. They need no copies: whatever the data folder lacks is read from the package.
    /// </summary>
    public static void UsePackaged()
    {
        Utility.TryDelete(Folder);
        Utility.TryWriteAllBytes(ListPath, Utility.ReadStreamingAssetsBytes(ResUtility.LocalizelAppContentPath + ResUtility.FilesName));
        ResManager.WriteResVer(ResManager.StartResVer);

        // Texts and tables may have been read from the files that are gone.
        ResUtility.NotifyResUpdate();
    }

    /// <param name="networks">Where the files are: the next one is asked if the one before it does not know the version.</param>
    public void Start(params ReadOnlySpan<string> networks)
    {
        string[] others = [.. networks[1..]];
        _network = $"{networks[0]}/VerRes/{Device.Version}/desktop/{version}/";
        Fetch(ResUtility.FilesName, NewListPath, error =>
        {
            // A network that wants to be paid first answers everything with its own page.
            if (error == null && Read(NewListPath).Count == 0)
                error = "There is no list of files.";
            if (error == null)
                FetchMissing();
            else if (others.Length > 0)
                Start(others);
            else
                Finished?.Invoke(error);
        });
    }

    public void GoOn()
    {
        _failures = 0;
        foreach (var path in _left.Keys)
            Fetch(path);
    }

    // What the last version had alike is there already, as a copy or in the package.
    private void FetchMissing()
    {
        var changed = Read(NewListPath).Except(Read(ListPath)).ToList();
        _changed = [.. changed.Select(file => file.Key)];
        foreach (var (path, digest) in changed)
            if (DigestOf(path) != digest)
                _left[path] = digest;
        if (_left.Count == 0)
            Finish();
        else
            GoOn();
    }

    // The folder for the group is this machine's own.
    private void Fetch(string path) => Fetch(path[(path.IndexOf('/') + 1)..], NewFolder + path, error => OnFile(path, error));

    private void Fetch(string name, string savePath, Action<string?> done) =>
        FileDownloadMgr.Instance.AddEvent(new($"{_network}{name}.{version}", savePath, file => done(file.Error)));

    private void OnFile(string path, string? error)
    {
        if (!_left.TryGetValue(path, out var digest))
            return;
        if (error == null && DigestOf(path) == digest)
        {
            _failures = 0;
            _left.Remove(path);
            if (_left.Count == 0)
                Finish();
            return;
        }

        Failed?.Invoke(error ?? "It is not what the list says.");
        _failures++;
        if (_failures < 2 * Patience)
            Scheduler.Instance.AddSingleTask(() => Fetch(path), _failures == Patience ? Breath : 0);
        else if (_failures == 2 * Patience)
            Stuck?.Invoke();
    }

    private void Finish()
    {
        // Should this or the game end half-way, the next start begins with the packaged files.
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

    // A line is group|path|digest|size. A path that leads out of the folder is no file of the game.
    private static Dictionary<string, string> Read(string list)
    {
        var files = new Dictionary<string, string>();
        foreach (var line in Utility.SafeReadAllLines(list))
            if (line.Split('|') is [("1" or "2") and var group, var path, var digest, _] && Utility.PathBelow(Folder, path) != null)
                files[$"d{group}/{path}"] = digest;
        return files;
    }
}
