namespace Skirmish.Screens;

/// <summary>A picture that did not come with the game: it is fetched once and kept. Its node becomes as large as it is.</summary>
public sealed class UINetRawImage : Component
{
    private const string Folder = "NotVer/";

    /// <summary>Its name in the content network.</summary>
    public string CDNRes = "";

    /// <summary>The file is scrambled.</summary>
    public bool IsXOR;

    // All in all, whatever it shows.
    private int _retryCnt = 6;

    public void SetCDNRes(string res)
    {
        CDNRes = res;
        Load();
    }

    /// <summary>Whether the picture is here already.</summary>
    /// <param name="bDown">Fetches it if it is not, for later.</param>
    public static bool CheckFileInLocal(string res, bool bDown)
    {
        if (Read(res, scrambled: false) is { Length: > 0 })
            return true;
        if (bDown)
            Fetch(res, FileDownloadMgr.Instance.CDNBaseUrl, null);
        return false;
    }

    protected override void OnCreate() => Load();

    private static byte[]? Read(string res, bool scrambled) =>
        PathOf(res) == null ? null : ResUtility.ReadAssestBytesExt(Folder + res, scrambled, bRepSuf: false);

    // The name comes from a server.
    private static string? PathOf(string res) =>
        res == "" ? null : Utility.PathBelow($"{ResUtility.LocalizedDataPath}{ResUtility.StreamDir}/{Folder}", res);

    private static void Fetch(string res, string address, Action<NotiData>? callback)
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

    // Both addresses take turns.
    private void Request()
    {
        if (--_retryCnt < 0)
            return;
        var (res, network) = (CDNRes, FileDownloadMgr.Instance);
        Fetch(res, _retryCnt % 2 == 1 ? network.CDNBaseUrl : network.CDNReserveUrl, result =>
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
