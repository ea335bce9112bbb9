/*
 * Shows either the sorted member list or the join requests, depending on the selected tab, along
 * with the day's contribution and the recruiting button. Clan, status and base info updates lead
 * to RefreshPage, which fills the visible list. The sort order comes from two pieces of state, the
 * current member tab and _ascending, which SortMembers reads on each call. The recruiting button
 * has its own refresh, because it also depends on a waiting time.
 */
namespace Skirmish.Client;

/// <summary>The members of the clan, and the requests to join it.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsMembers")]
public sealed class UIHallCorpsMembers : Component
{
    /// <summary>
    /// Position of the job key in Columns, used as the first sort order. The member tabs index the
    /// same array, so tabs and keys must stay in the same order.
    /// </summary>
    private const int JobColumn = 3;

    // The sort keys, by column. The default order is descending.
    private static readonly Func<CorpsMemberInfo, IComparable>[] Columns =
    [
        member => member.PlayerInfo.UserName, member => member.PlayerInfo.Level, member => member.PlayerInfo.MedalCount,
        member => member.Job, member => member.WeekContribution, member => member.SumContribution, member => member.PlayerInfo.Status,
    ];

    public TabButtonGroup Tabs;
    public SceneNode ObjMembers, ObjJoinReqs;
    public TabButtonGroup MemberTabs;
    public MeasuredList MembersRoot, JoinReqRoot;
    public SceneNode ObjNobody;

    /// <summary>Shown if there are requests to join the clan.</summary>
    public SceneNode ObjRp;
    public Label TxtReqCnt;

    public Slider SliUpper;
    public Label TxtUpper;
    public Button BtnRecurit;
    public Countdown ObjRecuritTime;

    /// <summary>Shown if today's award for sharing is still available.</summary>
    public SceneNode ObjShareGold;

    /// <summary>
    /// Direction of the current sort, changed by OnClickMemberTab.
    /// </summary>
    private bool _ascending;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static CorpsManager Clan => CorpsManager.Instance;

    protected override void OnCreate()
    {
        Tabs.OnSwitch(RefreshPage);
        MemberTabs.TabClickEvent.Add(OnClickMemberTab);
        // Set before ShowSelf below, because SortMembers picks its key by this index.
        MemberTabs.CurIndex = JobColumn;
        // The end of the waiting time brings no clan update by itself, so the countdown triggers
        // the refresh that enables the button again.
        ObjRecuritTime.Ended.Add(_ => RefreshRecuritState());
        this.Watch(
            RefreshPage, Clan.UpdateCallback,
            PlayerInfoManager.Instance.PlayerStatusChgDlg, PlayerInfoManager.Instance.PlayerBaseInfoUpdateDlg);
        this.Watch(RefreshRecuritState, Clan.UpdateCallback, Clan.NewRecruitCallback);
        this.Watch(() => ObjShareGold.SetActive(ShareMgr.Instance.CanGetShareAward), ShareMgr.Instance.ShareDataChgDlg);
        this.Listen(Clan.NewRecruitCallback, NewRecruit);
        ShowSelf();
    }

    /// <summary>
    /// Posts by other players arrive through the same callback, so the sender is compared before
    /// success is reported.
    /// </summary>
    private static void NewRecruit(CorpsRecruitInfo post)
    {
        if (post.SenderId == Self.UserId)
            UIPopupTips.ShowLocalized("Corps_SendRecruitSuccess");
    }

    private void RefreshPage()
    {
        if (Clan.SelfCorpsInfo is not { } corps)
            return;
        // A limit of 0 leaves the bar empty instead of dividing by zero. The bar stops at 1, but
        // the text does not: 1200 of 1000 fills the bar and reads "1200/1000".
        SliUpper.Value = corps.DayMaxContribution == 0
            ? 0
            : Math.Min(1, (float)Clan.CorpsDayContribution / corps.DayMaxContribution);
        TxtUpper.Text = $"{Clan.CorpsDayContribution}/{corps.DayMaxContribution}";
        ObjRp.SetActive(Clan.JoinReqList.Count > 0);
        TxtReqCnt.Text = $"{Clan.JoinReqList.Count}";
        ObjMembers.SetActive(Tabs.CurIndex == 0);
        ObjJoinReqs.SetActive(Tabs.CurIndex == 1);
        ObjNobody.SetActive(Clan.JoinReqList.Count == 0);
        // The hidden list is left alone. Switching tabs runs RefreshPage again, which fills it
        // when it is needed.
        if (Tabs.CurIndex == 0)
            MembersRoot.Fill(SortMembers(), (UICorpsMemberItem row, CorpsMemberInfo member) => row.Init(member));
        else
            JoinReqRoot.Fill(Clan.JoinReqList, (UICorpsJoinReqItem row, JoinReqInfo request) => row.Init(request));
    }

    /// <summary>
    /// Both sorts are stable, so members with equal keys keep their order from MemberList in either
    /// direction.
    /// </summary>
    private IEnumerable<CorpsMemberInfo> SortMembers() => _ascending
        ? Clan.MemberList.OrderBy(Columns[MemberTabs.CurIndex])
        : Clan.MemberList.OrderByDescending(Columns[MemberTabs.CurIndex]);

    // Scrolls to the player's own row.
    private void ShowSelf()
    {
        // The index must come from the sorted order, as that is what the list shows. Two rows are
        // left above the player's own: index 7 jumps to 5. If he is not found, -1 ends up as 0,
        // the top.
        var index = SortMembers().ToList().FindIndex(member => member.Id == Self.UserId);
        MembersRoot.JumpTo(Math.Max(0, index - 2));
    }

    private void OnClickMemberTab(int column)
    {
        // Clicking the current column reverses its order, and another column starts descending.
        // This compares with the old index, so it must come before the assignment.
        _ascending = column == MemberTabs.CurIndex && !_ascending;
        MemberTabs.CurIndex = column;
        // A vertical scale of -1 flips the arrow for descending order.
        foreach (var arrow in MemberTabs.Btns[column].ActiveNodes)
            arrow.LocalScale = new(1, _ascending ? 1 : -1, 1);
        RefreshPage();
        // Otherwise a scrolled list would follow its first visible row to the new place.
        MembersRoot.JumpTo(0);
    }

    private void RefreshRecuritState()
    {
        var mayRecruit = Clan.CheckPermission(Msg.CORPSPRIVILEGETYPE.Recruit);
        var remaining = Clan.GetNextRecruitLeftTime();
        BtnRecurit.SceneNode.SetActive(mayRecruit);
        BtnRecurit.Interactable = remaining == 0;
        // Players who may not recruit get 0 here, so no waiting time runs for them.
        ObjRecuritTime.Show(mayRecruit ? remaining : 0);
    }

    [Control]
    private void OnClickLeaveCorps()
    {
        // A captain cannot leave while others remain in the clan. If the player is the last
        // member, the question below is about closing the clan instead.
        if (Clan.SelfJob == Msg.CORPSMEMBERTYPE.Captain && Clan.MemberList.Count > 1)
        {
            UIPopupTips.ShowLocalized("Corps_CaptainLeaveCorps");
            return;
        }
        var question = Clan.MemberList.Count > 1 ? "Corps_ConfirmLeaveCorps" : "Corps_ConfirmCloseCorps";
        UIPopupDialog.Confirm(null, Texts.Get(question), Clan.ReqLeaveCorps);
    }

    [Control] private void OnClickCorpsSearch() => UIHallCorpsSearch.ShowPopup();

    [Control] private void OnClickRecruit() => UIHallCorpsRecruit.ShowPopup();

    [Control] private void OnClickShare() => UIShare.ShowClan(Clan.SelfCorpsInfo!);
}
