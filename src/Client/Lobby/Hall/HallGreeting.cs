namespace Skirmish.Client;

/// <summary>Something that opens by itself when the player comes into the hall, if it is the moment for it.</summary>
/// <param name="IsTime">Now there is something to show.</param>
/// <param name="Open">What it leads to. The next greeting comes when the player is done with it.</param>
/// <param name="Often">More than once while the program runs.</param>
public sealed record HallGreeting(Func<bool> IsTime, Action Open, bool Often = false)
{
    /// <summary>In this order. Each area adds its own.</summary>
    public static readonly IReadOnlyList<HallGreeting> All =
    [
        new(UIHallEvaluate.IsTime, () => UIHallEvaluate.ShowPopup(), Often: true),
        new(() => ReturnRewardsMgr.Instance.IsShowReturn(isMainEntrance: true), () => HallState.Open("UIHallReturnRewards")),
        new(ActivityMgr.Instance.CanShowSpcAct, () => HallState.Open("UIHallSpcAct")),
        new(() => NoticeManager.Instance is { HasNotice: true, EverShowNotice: false }, ShowNotices, Often: true),
    ];

    private bool _wasShown;

    public void Show()
    {
        if ((_wasShown && !Often) || !IsTime())
            return;
        _wasShown = true;
        Open();
    }

    private static void ShowNotices()
    {
        NoticeManager.Instance.EverShowNotice = true;
        if (NoticeManager.Instance.UnreadCnt > 0)
            HallState.Go("HallActNoticeState");
    }
}
