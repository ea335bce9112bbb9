namespace Skirmish.Screens;

/// <summary>An image that is downloaded on first use and then cached. The node gets the size of the image.</summary>
public sealed class UINetRawImage : Component
{
    private const string Folder = "NotVer/";

    /// <summary>File name on the content server.</summary>
    public string CDNRes = "";

    /// <summary>True if the file is obfuscated.</summary>
    public bool IsXOR;

    // Remaining attempts, shared by all images of this component.
    private int _retryCnt = 6;

    public void SetCDNRes(string res)
    {
        CDNRes = res;
        Load();
    }

    /// <summary>Returns true if the image was already downloaded.</summary>
    /// <param name="bDown">If true, starts to download a missing image.</param>
    public static bool CheckFileInLocal(string res, bool bDown)
    {
        if (Read(res, scrambled: false) is { Length: > 0 })
            return true;
        if (bDown)
            Download(res, FileDownloadMgr.Instance.CDNBaseUrl, null);
        return false;
    }

    protected override void OnCreate() => Load();

    private static byte[]? Read(string res, bool scrambled) =>
        PathOf(res) == null ? null : ResUtility.ReadAssestBytesExt(Folder + res, scrambled, bRepSuf: false);

    // Validated, because the name comes from a server.
    private static string? PathOf(string res) =>
        res == "" ? null : Utility.PathBelow($"{ResUtility.LocalizedDataPath}{ResUtility.StreamDir}/{Folder}", res);

    private static void Download(string res, string address, Action<NotiData>? callback)
    {
        if (PathOf(res) is { } path)
            FileDownloadMgr.Instance.AddEvent(new($"{address}/Res/{Folder}{res}", path, callback));
    }

    private void Load()
    {
        if (CDNRes == "")
            return;
        if (Read(CDNRes, IsXOR) is not { Length: > 0 } file)
            Request();
        else if (Texture.Decode(file, CDNRes) is { } texture)
            Show(texture);
    }

    private void Show(Texture texture)
    {
        var picture = SceneNode.GetOrAdd<Picture>();
        picture.Texture = texture;
        picture.SetNativeSize();
    }

    // Alternates between the main and the backup server.
    private void Request()
    {
        if (--_retryCnt < 0)
            return;
        var (res, downloads) = (CDNRes, FileDownloadMgr.Instance);
        Download(res, _retryCnt % 2 == 1 ? downloads.CDNBaseUrl : downloads.CDNReserveUrl, result =>
        {
            if (!this || res != CDNRes)
                return;
            if (result.Error == null)
                Load();
            else
                Request();
        });
    }
}
