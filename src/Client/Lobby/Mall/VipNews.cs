namespace Skirmish.Client;

/// <summary>A new VIP level, and a month card, are celebrated. First the player sees what he paid for.</summary>
public sealed class VipNews : LobbyNews
{
    public override void Listen()
    {
        SelfPlayerInfo.Instance.VipLvChangeCallback.Add(change =>
            UIPopupManager.Instance.WaitAllPopupClose(() => UIPopupVIPUpgrade.Show(change.Old, change.New)));
        SelfPlayerInfo.Instance.MonthCardCallback.Add(card => UIPopupAward.ShowMonthCard(card.Renewal, card.EndTime));
    }
}
