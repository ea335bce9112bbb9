namespace Skirmish.Client;

/// <summary>The player's clan: what it is, who belongs to it, and what it has for its members.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorps")]
public sealed class UIHallCorps : HallScreen<UIHallCorps>, IPage
{
    // Seconds between two requests for everybody's status.
    private const float StatusInterval = 3;

    // Whoever was led to a page finds it open the next time, too.
    private static int _target;

    public PageHost Pages;

    private static CorpsManager Clan => CorpsManager.Instance;

    public void Open(object arg)
    {
        _target = ((PageTarget)arg).Tab;
        Pages.Show(_target);
    }

    // The clan itself comes a moment after the login.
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
            Pages.Show(_target);
    }

    private void RequestStatuses()
    {
        foreach (var member in Clan.MemberList)
            PlayerInfoManager.Instance.ReqPlayerStatus(member.Id);
    }
}
