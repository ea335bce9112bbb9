namespace Skirmish.Client;

/// <summary>Asks once for consent to send usage statistics, if a service is configured. Nothing is sent without consent.</summary>
public sealed class UsageGreeting : HallGreeting
{
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public override Place Turn => Place.Usage;

    public override void Show()
    {
        if (!StatisticHost.HasInstance || !Self.CanShowUsage)
            return;
        Self.ShowedUsage = true;
        UIPopupDialog.Confirm(
            Texts.Get("Settings_Usage"), Texts.Get("Usage_Ask"), () => StatisticHost.Allow(true), no: Texts.Get("Usage_No"));
    }
}
