namespace Skirmish.Client;

/// <summary>Large pictures of what is going on, one after the other, each once while the program runs.</summary>
[ResourceConfig("UI/Hall/Activity/UIPopupActPage")]
public sealed class UIPopupActPage : UIMenu<UIPopupActPage>
{
    private static readonly HashSet<string> Showed = [];

    public UINetRawImage RI;

    /// <summary>Where a page may lead, in the order of <see cref="eActPageFunSkip"/>.</summary>
    public SceneNode[] ObjBtns;

    private List<ActPage> _pages = [];

    /// <summary>There are pages whose picture is downloaded. The others are shown another time.</summary>
    public static bool HasPagesNeedShow() => GetShowList().Count > 0;

    public static List<ActPage> GetShowList() =>
    [
        .. GlobalConfig.Instance.ActPages.Where(page => page.IsActive && !Showed.Contains(page.CdnRes) && HasUse(page))
            .Where(page => UINetRawImage.CheckFileInLocal(page.CdnRes, bDown: true)),
    ];

    // Nobody is led to a wheel that he can't turn.
    private static bool HasUse(ActPage page) =>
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
        Showed.Add(page.CdnRes);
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

    /// <summary>The other pages come next time.</summary>
    [Control]
    private void OnClickWheel()
    {
        Close();
        UIWheelLottery.ShowPopup();
    }
}
