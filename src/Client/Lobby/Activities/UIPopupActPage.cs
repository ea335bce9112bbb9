namespace Skirmish.Client;

/// <summary>Shows large pictures of current activities one by one. Each is shown once until the game is restarted.</summary>
[ResourceConfig("UI/Hall/Activity/UIPopupActPage")]
public sealed class UIPopupActPage : UIMenu<UIPopupActPage>
{
    private static readonly HashSet<string> Shown = [];

    public UINetRawImage RI;

    /// <summary>The buttons that a page can have, in the order of <see cref="eActPageFunSkip"/>.</summary>
    public SceneNode[] ObjBtns;

    private List<ActPage> _pages = [];

    /// <summary>True if a page was shown since the game was started. The remaining pages may then follow on the same day.</summary>
    public static bool HasBegun => Shown.Count > 0;

    /// <summary>True if there are pages to show. Pages whose picture is not downloaded yet are skipped until the next time.</summary>
    public static bool HasPagesNeedShow() => GetShowList().Count > 0;

    public static List<ActPage> GetShowList() =>
    [
        .. GlobalConfig.Instance.ActPages.Where(page => page.IsActive && !Shown.Contains(page.CdnRes) && IsUsable(page))
            .Where(page => UINetRawImage.CheckFileInLocal(page.CdnRes, bDown: true)),
    ];

    // A page about the wheel of fortune is skipped if the player cannot spin it.
    private static bool IsUsable(ActPage page) =>
        page.FunSkip != eActPageFunSkip.LuckyLottery || WheelLotteryMgr.Instance.IsShowWheelLotery();

    protected override void Initialize()
    {
        _pages = GetShowList();
        ShowNext();
    }

    private void ShowNext()
    {
        if (_pages.Count == 0)
            return;
        var page = _pages[0];
        _pages.RemoveAt(0);
        Shown.Add(page.CdnRes);
        RI.SetCDNRes(page.CdnRes);
        for (var i = 0; i < ObjBtns.Length; i++)
            ObjBtns[i].SetActive(i == (int)page.FunSkip);
    }

    [Control]
    private void OnClickClose()
    {
        if (_pages.Count > 0)
            ShowNext();
        else
            Close();
    }

    /// <summary>The remaining pages are shown next time.</summary>
    [Control]
    private void OnClickWheel()
    {
        Close();
        UIWheelLottery.ShowPopup();
    }
}
