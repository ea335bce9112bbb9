/*
 * Shows the clan's key data, daily award, online count and chat, with the data taken from
 * CorpsManager and PlayerInfoManager. OnCreate ties three refresh methods to the callbacks of the
 * data they show, so a change of online status does not rebuild the whole page. RefreshCorpsInfo
 * is the main one: it also updates the description and the daily award, and runs again after the
 * description is edited. The click handlers here set no labels themselves, but send requests, open
 * popups or show tips.
 */
namespace Skirmish.Client;

/// <summary>The overview page of the clan, with its chat.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsInfo")]
public sealed partial class UIHallCorpsInfo : Component
{
    public ClanSign Sign;
    public Button BtnChangeIcon;

    /// <summary>Shown on the logo if the player may change it.</summary>
    public SceneNode ObjChangeIcon;
    public SceneNode BtnChangeName, BtnChangeLvlLimit;
    public Label TxtTitle;
    public Label TxtLvl;
    public Slider SldExp;
    public Label TxtExp;
    public Label TxtCaptainName, TxtMemCnt, TxtViceCaptainCnt, TxtLvlLimit, TxtOnlineMemCnt;

    public Button BtnDaliyAward;
    public SceneNode NodeDailyAwardActive;
    public Label TxtDailyAwardCnt;
    public Countdown NodeDailyAwardTime;

    public UIChatMsgPanel MessageRoot;
    public MessageInput MessageInput;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static CorpsManager Clan => CorpsManager.Instance;

    protected override void OnCreate()
    {
        IptDesc.Limit = (int)GlobalConfig.Instance.CorpsDescMaxLen;
        IptDesc.EndEdit.Add(OnDescEditFinish);
        MessageInput.Limit = Tables.CommonCfgInfo.ChatMsgMaxLen;
        MessageInput.Sent.Add(Send);
        // The captain's name and the chat come with player data, so these refreshes follow base
        // info updates as well as clan updates. The online count follows status changes instead.
        this.Watch(RefreshCorpsInfo, Clan.UpdateCallback, PlayerInfoManager.Instance.PlayerBaseInfoUpdateDlg);
        this.Watch(RefreshOnlineCnt, Clan.UpdateCallback, PlayerInfoManager.Instance.PlayerStatusChgDlg);
        this.Watch(RefreshCorpsMessage, Clan.UpdateCallback, PlayerInfoManager.Instance.PlayerBaseInfoUpdateDlg);
    }

    private void RefreshCorpsInfo()
    {
        // Both the clan and the player's own member entry are needed. If either is missing, the
        // page keeps what it showed before.
        if (Clan.SelfCorpsInfo is not { } corps || Clan.SelfInfo is not { } self)
            return;
        Sign.Show(corps.LogoId);
        BtnChangeIcon.Enabled = Clan.CheckPermission(Msg.CORPSPRIVILEGETYPE.Logo);
        ObjChangeIcon.SetActive(BtnChangeIcon.Enabled);
        // Renaming is tied to being the captain, whereas the logo and the level limit go by
        // privileges.
        BtnChangeName.SetActive(corps.Captain == self.Id);
        BtnChangeLvlLimit.SetActive(Clan.CheckPermission(Msg.CORPSPRIVILEGETYPE.LevelLimit));
        TxtTitle.Text = $"{corps.Name}\n(ID:{corps.Id})";
        TxtLvl.Text = Texts.Get("Common_Lv_1", corps.Lvl);
        // A NextLvlContribution of 0 means that there is no further level: the bar is full, the
        // text reads MAX, and no division by zero occurs. Otherwise 150 of 600 gives 0.25, with
        // the cast forcing a float division.
        SldExp.Value = corps.NextLvlContribution == 0 ? 1 : (float)corps.Contribution / corps.NextLvlContribution;
        TxtExp.Text = corps.NextLvlContribution == 0 ? "MAX" : $"{corps.Contribution}/{corps.NextLvlContribution}";
        TxtCaptainName.Text = PlayerInfoManager.Instance.GetPlayerInfo(corps.Captain).UserName;
        TxtMemCnt.Text = $"{corps.MemberCnt}/{corps.MaxMemberCnt}";
        TxtViceCaptainCnt.Text = $"{Clan.ViceCaptainCnt}/{corps.MaxViceCaptainCnt}";
        TxtLvlLimit.Text = $"{corps.JoinLvlLimit}";
        RefreshDesc(corps);
        RefreshDailyAward(corps, self);
    }

    private void RefreshDailyAward(CorpsInfo corps, CorpsMemberInfo self)
    {
        var row = Tables.GetCorpsLevel(corps.Lvl);
        // A member whose job is Null gets no extra. For others a day award of 50 and an extra of
        // 20 read "50 +20", and without an extra just "50".
        var extra = self.Job == Msg.CORPSMEMBERTYPE.Null ? 0 : AmountOf(row?.ExtraAwards);
        TxtDailyAwardCnt.Text = extra > 0 ? $"{AmountOf(row?.DayAwards)} +{extra}" : $"{AmountOf(row?.DayAwards)}";
        BtnDaliyAward.Interactable = Clan.HasDailyAward;
        NodeDailyAwardActive.SetActive(Clan.HasDailyAward);
        // The countdown gets 0 while an award is waiting, otherwise the time left in the server's
        // day.
        NodeDailyAwardTime.Show(Clan.HasDailyAward ? 0 : ServerClock.Instance.DayLeft);
    }

    /// <summary>
    /// Reads the first parameter of the first award and ignores further ones. A null or empty list
    /// gives 0, which also covers a level without a table row.
    /// </summary>
    private static int AmountOf(IEnumerable<Msg.Award>? awards) => awards?.FirstOrDefault()?.Para.FirstOrDefault() ?? 0;

    private void RefreshOnlineCnt()
    {
        // The player's own entry counts as online whatever its status says.
        var online = Clan.MemberList.Count(member => member.PlayerInfo.IsOnline || member.Id == Self.UserId);
        TxtOnlineMemCnt.Text = Texts.Get("Corps_Online", online, Clan.MemberList.Count);
    }

    private void RefreshCorpsMessage()
    {
        MessageRoot.Show(Clan.Msgs.Select(ClanMessages.Describe), timed: true);
        // Displaying the messages counts as reading them, so each refresh also marks them as read.
        Clan.SetAllMsgReaded();
    }

    /// <summary>
    /// If sending fails, the text goes back into the input and need not be typed again.
    /// </summary>
    private void Send(string text) => Clan.ReqSendMessage(text, isSent =>
    {
        if (!isSent)
            MessageInput.Restore(text);
    });

    [Control]
    private void OnClickDailyAward()
    {
        if (Clan.HasDailyAward)
            Clan.ReqRecvDailyAward();
        else
            UIPopupTips.ShowLocalized("Corps_DailyAwardNotValid");
    }

    /// <summary>Explains how the clan reaches the next level, and what that brings.</summary>
    [Control]
    private void OnClickExpTips()
    {
        var lines = new List<string> { Texts.Get("Corps_GrowTips") };
        // Without clan data or a table row for the next level, the tip holds the general
        // explanation alone.
        if (Clan.SelfCorpsInfo is { } corps && Tables.GetCorpsLevel(corps.Lvl + 1) is { } next)
            lines.Add(Texts.Get("Corps_NextLevel", next.Level, next.MemberCount, next.Attr, AmountOf(next.DayAwards)));
        UIPopupTips.ShowItem(SldExp.SceneNode, Texts.Get("Corps_Grow"), string.Join('\n', lines), eTipsPos.Below);
    }

    [Control] private void OnClickChangeName() => UIHallCorpsChangeName.ShowPopup();

    [Control] private void OnClickChangeLogo() => UIHallCorpsChangeLogo.ShowPopup();

    [Control] private void OnClickChangeLvlLimit() => UIHallCorpsChangeLvlLimit.ShowPopup();
}
