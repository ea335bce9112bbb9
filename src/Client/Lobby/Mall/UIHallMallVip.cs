namespace Skirmish.Client;

/// <summary>The shop page for VIP levels: the player's current level, its benefits, and the other levels.</summary>
[ResourceConfig("UI/Hall/Mall/UIHallMallVip")]
public sealed class UIHallMallVip : Component
{
    public UIVipFrame CurrentLevel;
    public Label TxtPerksTitle;
    public Label TxtPerks;
    public RowList Cards;

    private static PlayerInfo Self => SelfPlayerInfo.Instance.PlayerInfo;

    protected override void OnCreate() => this.Watch(Refresh, Self.ChangeCallback, ActivityMgr.Instance.DataChgDlg);

    // Players without a VIP level see the benefits of the first one.
    private void Refresh()
    {
        var levels = VipLevels.All.ToList();
        var shown = levels.Find(vip => vip.Level == Self.VipLvl) ?? levels[0];
        CurrentLevel.Show(Self.VipLvl, isMarked: false);
        TxtPerksTitle.Text = $"VIP {shown.Level}";
        TxtPerks.Text = string.Join("\n", VipLevels.Perks(shown));
        Cards.Fill(levels, (GoodsCard card, Msg.VipData vip) => card.Show(ShelfItems.Of(vip)));
    }

    [Control]
    private void OnClickPresents() => UIHallAccumulativeCharge.ShowPopup();

    [Control]
    private void OnClickPay() => UIHallMall.Go(eMallType.IAP);
}
