namespace Skirmish.Client;

/// <summary>Celebrates a new VIP level or a month card, after the popups about the purchase are closed.</summary>
public sealed class VipNotifier : LobbyNotifier
{
    public override void Listen()
    {
        SelfPlayerInfo.Instance.VipLvChangeCallback.Add(change =>
            UIPopupManager.Instance.WaitAllPopupClose(() => UIPopupVIPUpgrade.Show(change.Old, change.New)));
        SelfPlayerInfo.Instance.MonthCardCallback.Add(card => UIPopupAward.ShowMonthCard(card.Renewal, card.EndTime));
    }
}
