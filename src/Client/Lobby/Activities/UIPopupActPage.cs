namespace Skirmish.Client;

/// <summary>Large pictures of what is going on, one after the other, each once while the program runs.</summary>
[ResourceConfig("UI/Hall/Activity/UIPopupActPage")]
public sealed class UIPopupActPage : UIMenu<UIPopupActPage>
{
    private static readonly HashSet<string> Showed = [];

    public UINetRawImage RI;

    /// <summary>Where a picture leads, by <see cref="eActPageFunSkip"/>.</summary>
    public SceneNode[] ObjBtns;

    private List<ActPage> _pages = [];

    /// <summary>Those whose picture has arrived. The others wait for the next time.</summary>
    public static bool HasPagesNeedShow() => GetShowList().Count > 0;

    public static List<ActPage> GetShowList() =>
    [
        .. GlobalConfig.Instance.ActPages.Where(page => page.IsActive && !Showed.Contains(page.CdnRes) && IsOpen(page.FunSkip))
            .Where(page => UINetRawImage.CheckFileInLocal(page.CdnRes, bDown: true)),
    ];

    protected override void Initialize()
    {
        base.Initialize();
        _pages = GetShowList();
        ShowNext();
    }

    // Nobody is called to a wheel that he cannot turn.
    private static bool IsOpen(eActPageFunSkip place) =>
        place != eActPageFunSkip.LuckyLottery || WheelLotteryMgr.Instance.IsShowWheelLotery();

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

    /// <summary>What is left of the pictures comes the next time.</summary>
    [Control]
    private void OnClickWheel()
    {
        Close();
        UIWheelLottery.ShowPopup();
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
