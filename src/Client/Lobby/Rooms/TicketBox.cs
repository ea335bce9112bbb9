namespace Skirmish.Client;

/// <summary>How many lantern tickets the player has, what a battle takes of them, and where more come from.</summary>
public sealed class TicketBox : Component
{
    public Label TxtLeftTicket;
    public Label TxtNeedTickets;

    /// <summary>Those of today, until he has taken them.</summary>
    public SceneNode ObjFreeTicket;
    public Label TxtFreeTicketCnt;
    public Countdown ObjFreeTicketTime;

    /// <summary>Leads to tricks for the mode, if there are any that do something.</summary>
    public SceneNode TricksBtn;

    /// <summary>What is packed of them.</summary>
    public RowList Packed;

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
        // He is on his way out, or comes back after a cut.
        if (Self.TeamInfo.PlayerIdList.Count == 0)
            return;
        TxtLeftTicket.Text = $"{Tickets.ShowValue}";
        TxtNeedTickets.Text = Texts.Get("Room_TicketsNeeded", Self.TeamInfo.Mode.Price.Sum(price => price.Para[0]));
        Packed.Fill(Tricks.GetEquipPropIds(Self.TeamInfo.Mode), (UIUseToolsPropUsed place, uint trick) =>
            place.Init(Tricks.GetItemData(trick), place.Explain));
        TricksBtn.SetActive(Tricks.GetModeItems(Self.TeamInfo.Mode)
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
