/*
 * Maps places in the lobby to the functions and signals that drive their badges. Badge.Of picks
 * the arm for a place and builds the record through small helpers, or directly where a place has
 * both a number and other news. The record stores no results: Count and HasNews ask the managers
 * on every call. It does not subscribe to anything either, so its user has to listen to Changes
 * and then call both functions again. A new arm must list every signal that can alter its result,
 * or the badge goes stale.
 */
namespace Skirmish.Lobby;

/// <summary>Places in the lobby that can show a badge.</summary>
public enum eDataCheckType
{
    /// <summary>
    /// Unknown, Chest, Friend and Award have no arm in Badge.Of, so callers get null for them.
    /// </summary>
    Unknown, Chest, Role, Friend, Chat,
    Active, // today's tasks
    Email,
    CL, // login awards for all days together
    NewFollower,
    FB, // answers from customer service
    Rune, Vip,
    /// <summary>
    /// A VIP award lights this place as well as Vip, because both call HasVipPresent.
    /// </summary>
    ChargeFB, // the award for the first payment, and other offers of the shop
    /// <summary>
    /// Activity also listens to changes of the bag, because an exchange counts only while the
    /// player can pay for it. Notice has no number, so an unread notice gives ActNotice news
    /// without raising its count.
    /// </summary>
    Notice, Activity, ActNotice, Share, Award,
    WLA, // login awards for the days of this week
    /// <summary>
    /// Counts awards on the general tab only, and only in activities that have begun; an activity
    /// not yet viewed is news even before it begins.
    /// </summary>
    NewerAct, // activities for new players
    Bag, Corps,

    // Achievements: all, and the tabs of their screen: awards for stars, then those for the town, battles and fighters.
    Achievement, AchieveOV, AchieveZH, AchievePVP, AchieveHero,

    /// <summary>
    /// Part of both Presents and Passport, so one award here shows on both buttons.
    /// </summary>
    MLA, // login awards for the days of this month
    Return, FunctionGroup, WheelLottery, Moments, CorpsInfo, CorpsMembers, CorpsAttr, CorpsBox, Recruit,
    /// <summary>
    /// Passport adds up levels, tasks and MLA, and PassportTasks adds up base and week tasks: 2
    /// level awards, 1 base, 3 week and 1 MLA award give 7.
    /// </summary>
    Passport, PassportLevels, PassportTasks, PassportBaseTasks, PassportWeekTasks, Presents,
    SpcAct, // the house-warming activity
    Invite,
}

/// <summary>The badge on buttons that lead to a place in the lobby (<see cref="eDataCheckType"/>).</summary>
/// <param name="Count">Number of awards to collect or messages to read.</param>
/// <param name="HasNews">Something else is new.</param>
/// <param name="Changes">Signals after which the badge must be updated.</param>
public sealed record Badge(Func<int> Count, Func<bool> HasNews, Signal[] Changes)
{
    /// <summary>
    /// These shortcuts read Instance on each use. Inside a lambda that happens when the badge is
    /// queried, but for signals and method groups it happens once, when Of builds the badge.
    /// </summary>
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static ActivityMgr Activities => ActivityMgr.Instance;
    private static AchievementMgr Achievements => AchievementMgr.Instance;
    private static ContinuedLoginMgr Logins => ContinuedLoginMgr.Instance;
    private static CorpsManager Clan => CorpsManager.Instance;
    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;
    private static TaskMgr Tasks => TaskMgr.Instance;

    /// <summary>Returns null if the place never has a badge.</summary>
    public static Badge? Of(eDataCheckType type) => type switch
    {
        eDataCheckType.Role => News(
            () => RoleDataMgr.Instance.HasRoleCanUpgrade,
            RoleDataMgr.Instance.DataChangeDlg, Self.GetAttr(PlayerAttrType.Atma).ValueChangeDelg),
        eDataCheckType.Rune => News(() => RuneDataMgr.Instance.HasRuneCanUpgrade, RuneDataMgr.Instance.DataChangeDlg),
        eDataCheckType.Bag => News(
            () => BagDataMgr.Instance.HasUnshownGoods(eBagShowType.All),
            BagDataMgr.Instance.ShowDataChgDlg, BagDataMgr.Instance.DataChangeDlg),

        eDataCheckType.Chat => Counted(() => (int)ChatMgr.Instance.GetPrivateNewMsgCount(), ChatMgr.Instance.DataChangeDlg),
        eDataCheckType.Invite => Counted(
            ChatMgr.Instance.GetInviteNewMsg, ChatMgr.Instance.DataChangeDlg, ChatMgr.Instance.InviteChatMsgCallBack),
        eDataCheckType.Notice => News(() => NoticeManager.Instance.UnreadCnt > 0, NoticeManager.Instance.DataChgDlg),
        eDataCheckType.ActNotice => AllOf(
            eDataCheckType.Activity, eDataCheckType.NewerAct, eDataCheckType.SpcAct,
            eDataCheckType.FunctionGroup, eDataCheckType.Notice),
        eDataCheckType.Email => News(EmailDataMgr.Instance.HasUnreadEmail, EmailDataMgr.Instance.DataChangeDlg),
        eDataCheckType.Active => Counted(
            () => Tasks.ValidAwardCount, Tasks.TaskStateChangeCallback, Tasks.TaskBoxStateChangeCallback, Tasks.DataChangeCallback),
        eDataCheckType.CL => Counted(() => Logins.CanGetAwardCnt, Logins.DataChangeDlg),
        eDataCheckType.WLA => Counted(() => Logins.WLACanGetCnt, Logins.WLADataChg),
        eDataCheckType.MLA => Counted(() => Logins.MLACanGetCnt, Logins.MLADataChg),
        eDataCheckType.Presents => AllOf(eDataCheckType.CL, eDataCheckType.WLA, eDataCheckType.MLA),

        eDataCheckType.Passport => AllOf(eDataCheckType.PassportLevels, eDataCheckType.PassportTasks, eDataCheckType.MLA),
        eDataCheckType.PassportLevels => Counted(
            () => Passport.GetLvAwardsCnt(bAll: true),
            Passport.DataChgDlg, Passport.BPLvChgDlg, Passport.BPHonourChgDlg, Passport.LvDataChgDlg),
        eDataCheckType.PassportTasks => AllOf(eDataCheckType.PassportBaseTasks, eDataCheckType.PassportWeekTasks),
        eDataCheckType.PassportBaseTasks => OfPassportTasks(() => Passport.GetBaseTaskAwardsCnt(bAll: true)),
        eDataCheckType.PassportWeekTasks => OfPassportTasks(() => Passport.GetWeekTaskAwardsCnt(bAll: true)),

        eDataCheckType.Activity => new(
            () => Activities.GetActivityRedPoint(Msg.ACTIVITYTYPE.Common, bInside: true),
            () => Activities.GetUnviewActivityCnt(Msg.ACTIVITYTYPE.Common) > 0,
            [BagDataMgr.Instance.DataChangeDlg, Activities.DataChgDlg, Activities.ActItemStateChgDlg]),
        eDataCheckType.NewerAct => new(
            () => Activities.GetCanGetAwardCnt(Msg.ACTIVITYTYPE.NewPlayer, (int)eActivityTabType.General, bInside: true),
            () => Activities.GetUnviewActivityCnt(Msg.ACTIVITYTYPE.NewPlayer) > 0,
            [Activities.DataChgDlg, Activities.ActItemStateChgDlg]),
        eDataCheckType.SpcAct => Counted(Activities.GetSpecialAwardCnt, Activities.DataChgDlg),
        eDataCheckType.Return => News(ReturnRewardsMgr.Instance.IsShowRedPoint, Activities.DataChgDlg),
        eDataCheckType.Achievement => Counted(() => Achievements.GetAwardCnt(onlyAchi: false), Achievements.DataChangeDlg),
        eDataCheckType.AchieveOV => OfAchievements(Msg.ACHIEVEMENTTYPE.AchievementNull),
        eDataCheckType.AchieveZH => OfAchievements(Msg.ACHIEVEMENTTYPE.AchievementUnite),
        eDataCheckType.AchievePVP => OfAchievements(Msg.ACHIEVEMENTTYPE.AchievementPvp),
        eDataCheckType.AchieveHero => OfAchievements(Msg.ACHIEVEMENTTYPE.AchievementHero),

        eDataCheckType.Moments => Counted(MomentsMgr.Instance.GetNoticeUnreadCnt, MomentsMgr.Instance.NoticeDataChgDlg),
        eDataCheckType.Corps => Counted(() => Clan.AllRedPointCnt, Clan.UpdateCallback),
        eDataCheckType.CorpsInfo => Counted(() => Clan.InfoRedPointCnt, Clan.UpdateCallback),
        eDataCheckType.CorpsMembers => Counted(() => Clan.MemRedPointCnt, Clan.UpdateCallback),
        eDataCheckType.CorpsAttr => Counted(() => Clan.AttrRedPointCnt, Clan.UpdateCallback),
        eDataCheckType.CorpsBox => Counted(() => Clan.BoxRedPointCnt, Clan.UpdateCallback),
        eDataCheckType.Recruit => News(
            () => CorpsManager.IsOpen && !Clan.IsInCorps && Clan.UnreadRecruitCnt > 0, Clan.UpdateCallback, Clan.NewRecruitCallback),
        eDataCheckType.NewFollower => Counted(() => Self.NewFriendsCount, Self.NewFollowerChgDlg),
        eDataCheckType.FB => Counted(() => AccountPayBridge.Instance.UnreadAnswerCnt, AccountPayBridge.Instance.UnreadAnswerChgDlg),
        eDataCheckType.FunctionGroup => News(FunctionGroupMgr.Instance.IsShowRedPoint, FunctionGroupMgr.Instance.DataChangeDlg),
        eDataCheckType.Vip => News(HasVipPresent, Activities.DataChgDlg, Activities.ActItemStateChgDlg),
        eDataCheckType.ChargeFB => News(
            () => ShopMgr.Instance.HasChargeFBAward || HasVipPresent()
                || ShopMgr.Instance.GetShopPrompt(ShopMgr.PromptIntervalDays) != eShopPrompt.Null,
            ShopMgr.Instance.ChargeFBDlg, ShopMgr.Instance.DanGiftDataChgDlg, Activities.DataChgDlg, Activities.ActItemStateChgDlg),
        eDataCheckType.Share => News(() => ShareMgr.Instance.CanGetShareAward, ShareMgr.Instance.ShareDataChgDlg),
        eDataCheckType.WheelLottery => News(WheelLotteryMgr.Instance.IsShowRedPoint, WheelLotteryMgr.Instance.DataChangeDlg),
        _ => null,
    };

    // Each VIP level has an award.
    private static bool HasVipPresent() =>
        Activities.GetActivityDatas(Msg.ACTIVITYTYPE.Common, (int)eActivityTabType.SpcAct_3)
            .Exists(vip => vip.CanGetAwardCnt(bInside: false) > 0);

    /// <summary>
    /// The tabs share one signal, so a change in any achievement updates all their badges.
    /// AchieveOV passes AchievementNull as its type.
    /// </summary>
    private static Badge OfAchievements(Msg.ACHIEVEMENTTYPE type) =>
        Counted(() => Achievements.GetAwardCnt(type), Achievements.DataChangeDlg);

    /// <summary>
    /// Base and week tasks differ only in the count. As their signals are the same, AllOf reduces
    /// the two lists to one for PassportTasks.
    /// </summary>
    private static Badge OfPassportTasks(Func<int> count) => Counted(
        count,
        Passport.TaskDataChgDlg, Passport.TaskProcessChgDlg, Passport.TaskFinishDlg, Passport.SwitchTaskDlg, Passport.BPHonourChgDlg);

    /// <summary>For a button that leads to several places.</summary>
    private static Badge AllOf(params eDataCheckType[] types)
    {
        // OfType drops the nulls of places without a badge. ToList builds the badges once; without
        // it, each query would call Of again for every type. Of and AllOf call each other, so a
        // place must not include itself, even indirectly, or the recursion would not end.
        var badges = types.Select(Of).OfType<Badge>().ToList();
        // For Presents, 2 awards in CL, none in WLA and 1 in MLA give 3. Distinct removes repeated
        // signals only, such as BPHonourChgDlg, which Passport receives from both levels and
        // tasks; without it a listener could be attached twice. Counts are added for each badge as
        // they are.
        return new(
            () => badges.Sum(badge => badge.Count()), () => badges.Exists(badge => badge.HasNews()),
            [.. badges.SelectMany(badge => badge.Changes).Distinct()]);
    }

    /// <summary>
    /// For places that are only new or not, such as Email: the count stays 0, so a sum in AllOf is
    /// unaffected.
    /// </summary>
    private static Badge News(Func<bool> hasNews, params Signal[] changes) => new(() => 0, hasNews, changes);

    /// <summary>
    /// HasNews stays false here, so at a count of 0 the badge reports nothing.
    /// </summary>
    private static Badge Counted(Func<int> count, params Signal[] changes) => new(count, () => false, changes);
}
