namespace Skirmish.Client;

/// <summary>Asks once after signing in whether a service may learn how he plays, where one is named. Without his yes it hears nothing.</summary>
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
