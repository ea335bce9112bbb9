namespace Skirmish.Client;

/// <summary>
/// Shows the player's lantern tickets (the price of battles in challenge modes), how many a battle costs, and where to get more.
/// </summary>
public sealed class TicketBox : Component
{
    public Label TxtLeftTicket;
    public Label TxtNeedTickets;

    /// <summary>The free tickets of the day, until they are claimed.</summary>
    public SceneNode ObjFreeTicket;
    public Label TxtFreeTicketCnt;
    public Countdown ObjFreeTicketTime;

    /// <summary>Opens the list of tricks (usable items). Hidden if the mode has none with an effect.</summary>
    public SceneNode TricksBtn;

    /// <summary>The equipped tricks.</summary>
    public RowList EquippedTricks;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static UseItemMgr Tricks => UseItemMgr.Instance;
    private static PlayerAttr Tickets => Self.GetAttr(PlayerAttrType.ChallengeTicket);

    protected override void OnCreate()
    {
        this.Watch(Refresh, Tickets.ValueChangeDelg, Self.PassDayCallback, Self.TeamInfo.InfoChangeCallback, Tricks.DataChangeDlg);
        ObjFreeTicketTime.Ended.Add(Refresh);
    }

    private void Refresh()
    {
        // The player is leaving the room, or the team is not restored yet after a reconnect.
        if (Self.TeamInfo.PlayerIdList.Count == 0)
            return;
        TxtLeftTicket.Text = $"{Tickets.ShowValue}";
        TxtNeedTickets.Text = Texts.Get("Room_TicketsNeeded", Self.TeamInfo.Mode.Price.Sum(price => price.Para[0]));
        EquippedTricks.Fill(Tricks.GetEquipPropIds(Self.TeamInfo.Mode), (UIUseToolsPropUsed slot, uint trick) =>
            slot.Init(Tricks.GetItemData(trick), slot.Explain));
        TricksBtn.SetActive(Tricks.GetCurModeItems(Self.TeamInfo.Mode)
            .Any(trick => ResMetaManager<EntityRes>.Instance.GetRes(trick.BaseData.EffectId) != null));
        ObjFreeTicket.SetActive(Self.HasFreeChallengeTicket);
        TxtFreeTicketCnt.Text = Texts.Get("Room_FreeTickets", Tables.GetFreeTickets(Self.PlayerInfo.VipLvl));
        ObjFreeTicketTime.Show(Self.HasFreeChallengeTicket ? 0 : Self.NextFreeTicketLeftTimeSec);
    }

    [Control]
    private void OnClickFreeTickets() => Self.ReqGetFreeTicket();

    [Control]
    private void SettingUseToolCall() => UIHallUseTools.ShowPopup();

    [Control]
    private void OnClickBuyTickets() => UIPopupBuyChallengeTicket.ShowPopup();
}
