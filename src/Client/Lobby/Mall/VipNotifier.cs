namespace Skirmish.Client;

/// <summary>Celebrates a month card, and a new VIP level as soon as all other popups are closed.</summary>
public sealed class VipNotifier : LobbyNotifier
{
    public override void Listen()
    {
        SelfPlayerInfo.Instance.VipLvChangeCallback.Add(change =>
            UIPopupManager.Instance.WaitAllPopupClose(() => UIPopupVIPUpgrade.Show(change.Old, change.New)));
        SelfPlayerInfo.Instance.MonthCardCallback.Add(card => UIPopupAward.ShowMonthCard(card.Renewal, card.EndTime));
    }
}
