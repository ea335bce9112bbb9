namespace Skirmish.Client;

/// <summary>The clan screen. Each tab has its own page.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorps")]
public sealed class UIHallCorps : HallScreen<UIHallCorps>, IPage
{
    // Seconds between status requests.
    private const float StatusInterval = 3;

    // The page to open first. Kept when the screen closes.
    private static int _firstPage;

    public PageHost Pages;

    private static CorpsManager Clan => CorpsManager.Instance;

    public void Open(object arg)
    {
        _firstPage = ((PageTarget)arg).Tab;
        Pages.Show(_firstPage);
    }

    // The clan's data arrive shortly after the login.
    protected override void Initialize()
    {
        Pages.MayOpen = _ => Clan.Inited;
        ShowFirst();
        this.Watch(ShowFirst, Clan.UpdateCallback);
        Delay(RequestStatuses, 0, StatusInterval);
    }

    private void ShowFirst()
    {
        if (Pages.Current < 0)
            Pages.Show(_firstPage);
    }

    private void RequestStatuses()
    {
        foreach (var member in Clan.MemberList)
            PlayerInfoManager.Instance.ReqPlayerStatus(member.Id);
    }
}
