namespace Skirmish.Client;

/// <summary>A player's profile. It opens above the current screen.</summary>
[ResourceConfig("UI/Hall/PlayerInfo/UIHallPlayerInfo")]
public sealed class UIHallPlayerInfo : UIMenu<UIHallPlayerInfo>
{
    // Seconds until missing details are requested again.
    private const double RetryInterval = 5;

    /// <summary>Raised when another player is shown, or when the data of the current one have changed.</summary>
    public static readonly Signal PlayerChange = new();

    public PageHost Pages;

    private readonly PlayerInfoMonitor _monitor = new() { Callback = _ => PlayerChange.Raise() };
    private int _destPage;
    private object? _pageArg;
    private double _nextRequest;

    /// <summary>The player whose profile is shown. An empty object if none is open.</summary>
    public static PlayerInfo PlayerInfo { get; private set; } = SelfPlayerInfo.EmptyPlayerInfo;

    public static bool IsOwn => PlayerInfo == SelfPlayerInfo.Instance.PlayerInfo;

    /// <summary>Opens the profile. If it is already open, it switches to the new player and stays on the same page.</summary>
    /// <param name="pageArg">Argument for the page, if it is an <see cref="IPage"/>.</param>
    public static void Show(PlayerInfo player, ePlayerInfoShowType? page = null, object? pageArg = null)
    {
        if (player.UserId == "")
            return;
        PlayerInfo = player;
        ShowPopup().SwitchTo(player, page, pageArg);
    }

    public static void Show(string userId) => Show(PlayerInfoManager.Instance.GetPlayerInfo(userId));

    protected override void Initialize()
    {
        Pages.MayOpen = IsKnown;
        Pages.Tabs.TabClickEvent.Add(tab => (_destPage, _pageArg) = (tab, null));
        if (ServerClock.Instance.GetSvrDateTime() < Tables.DateRankStartTime)
            Pages.Tabs.Hide((int)ePlayerInfoShowType.Rank);
        if (!MomentsMgr.Instance.TagOpened)
            Pages.Tabs.Hide((int)ePlayerInfoShowType.States);
    }

    protected override void Uninitialize()
    {
        _monitor.Info = null;
        PlayerInfo = SelfPlayerInfo.EmptyPlayerInfo;
    }

    // A page opens when its data have arrived. Until then the previous one stays.
    protected override void OnUpdate()
    {
        if (Pages.Current != _destPage || _pageArg != null)
            Pages.Show(_destPage, _pageArg);
        if (Pages.Current == _destPage)
            _pageArg = null;
        if (!IsOwn && PlayerInfo.IsGameInfoOutOfDate && Clock.RealTime >= _nextRequest)
            RequestDetails();
    }

    private static bool IsKnown(int page) => PlayerInfo.Mask.HasFlag(
        page <= (int)ePlayerInfoShowType.States ? PlayerInfoMask.Basic : PlayerInfoMask.Game);

    private void SwitchTo(PlayerInfo player, ePlayerInfoShowType? page, object? pageArg)
    {
        (_monitor.Info, _nextRequest) = (player, 0);
        (_destPage, _pageArg) = ((int?)page ?? _destPage, pageArg);
        Pages.Tabs.Btns[(int)ePlayerInfoShowType.States].Text!.Text = Texts.Get(IsOwn ? "PlayerInfo_14" : "PlayerInfo_15");
        PlayerChange.Raise();
    }

    private void RequestDetails()
    {
        // Only the first request shows an error message.
        if (_nextRequest == 0)
            PlayerInfoManager.Instance.RequestPlayerDetailInfo(PlayerInfo.UserId);
        else
            PlayerInfoManager.Instance.FetchPlayerDetailInfo(PlayerInfo.UserId);
        _nextRequest = Clock.RealTime + RetryInterval;
    }
}
