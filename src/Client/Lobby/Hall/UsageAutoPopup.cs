namespace Skirmish.Client;

/// <summary>Asks once for consent to send usage statistics, if a service is configured. Nothing is sent without consent.</summary>
public sealed class UsageAutoPopup : AutoPopup
{
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public override PopupOrder Order => PopupOrder.Usage;

    public override void Show()
    {
        if (!StatisticHost.HasInstance || !Self.CanShowUsage)
            return;
        Self.ShowedUsage = true;
        UIPopupDialog.Confirm(
            Texts.Get("Settings_Usage"), Texts.Get("Usage_Ask"), () => StatisticHost.Allow(true), no: Texts.Get("Usage_No"));
    }
}
