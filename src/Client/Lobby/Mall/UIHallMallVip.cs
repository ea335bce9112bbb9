namespace Skirmish.Client;

/// <summary>VIP levels: which one the player has, what it is good for, and the next ones.</summary>
[ResourceConfig("UI/Hall/Mall/UIHallMallVip")]
public sealed class UIHallMallVip : Component
{
    public UIVipFrame Seat;
    public Label TxtPerksTitle;
    public Label TxtPerks;
    public RowList Cards;

    private static PlayerInfo Self => SelfPlayerInfo.Instance.PlayerInfo;

    protected override void OnCreate() => this.Watch(Refresh, Self.ChangeCallback, ActivityMgr.Instance.DataChgDlg);

    // Who has no seat yet is told what the first one is good for.
    private void Refresh()
    {
        var seats = VipSeat.All.ToList();
        var shown = seats.Find(vip => vip.Level == Self.VipLvl) ?? seats[0];
        Seat.Show(Self.VipLvl, isCurrent: false);
        TxtPerksTitle.Text = $"VIP {shown.Level}";
        TxtPerks.Text = string.Join("\n", VipSeat.Perks(shown));
        Cards.Fill(seats, (GoodsCard card, Msg.VipData vip) => card.Show(ShelfItems.Of(vip)));
    }

    [Control]
    private void OnClickPresents() => UIHallAccumulativeCharge.ShowPopup();

    [Control]
    private void OnClickPay() => UIHallMall.Go(eMallType.IAP);
}
