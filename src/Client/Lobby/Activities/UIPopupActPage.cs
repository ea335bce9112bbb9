namespace Skirmish.Client;

/// <summary>Large pictures of what is going on, one after the other, each once while the program runs.</summary>
[ResourceConfig("UI/Hall/Activity/UIPopupActPage")]
public sealed class UIPopupActPage : UIMenu<UIPopupActPage>
{
    private static readonly HashSet<string> Showed = [];

    public UINetRawImage RI;

    private List<ActPage> _pages = [];

    /// <summary>Those whose picture has arrived. The others wait for the next time.</summary>
    public static bool HasPagesNeedShow() => GetShowList().Count > 0;

    public static List<ActPage> GetShowList() =>
    [
        .. GlobalConfig.Instance.ActPages.Where(page => page.IsActive && !Showed.Contains(page.CdnRes))
            .Where(page => UINetRawImage.CheckFileInLocal(page.CdnRes, bDown: true)),
    ];

    protected override void Initialize()
    {
        base.Initialize();
        _pages = GetShowList();
        ShowNext();
    }

    private void ShowNext()
    {
        if (_pages.Count == 0)
            return;
        Showed.Add(_pages[0].CdnRes);
        RI.SetCDNRes(_pages[0].CdnRes);
        _pages.RemoveAt(0);
    }

    [Control]
    private void OnClickClose()
    {
        if (_pages.Count > 0)
            ShowNext();
        else
            Close();
    }
}
