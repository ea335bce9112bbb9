namespace Skirmish.Lobby;

/// <summary>The corners of the lobby in which something may wait for the player.</summary>
public enum eDataCheckType
{
    Unknown, Chest, Role, Friend, Chat, Active, Email, CL, NewFollower, FB, Rune, Vip, ChargeFB, Notice, Activity, ActNotice, Share,
    Award, WLA, NewerAct, Bag, Corps, Achievement, AchieveOV, AchieveZH, AchievePVP, AchieveHero, MLA, Return, FunctionGroup,
    WheelLottery,
}

/// <summary>What waits in one of them. Doors that lead there show it.</summary>
/// <param name="Count">How many things there are to be taken or read.</param>
/// <param name="HasNews">There is something to look at besides.</param>
/// <param name="Changes">When to ask again.</param>
public sealed record Badge(Func<int> Count, Func<bool> HasNews, Signal[] Changes)
{
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>Null where nothing ever waits.</summary>
    public static Badge? Of(eDataCheckType type) => type switch
    {
        eDataCheckType.Role => News(
            () => RoleDataMgr.Instance.HasRoleCanUpgrade,
            RoleDataMgr.Instance.DataChangeDlg, Self.GetAttr(PlayerAttrType.Atma).ValueChangeDelg),
        eDataCheckType.NewFollower => News(() => Self.NewFollowerList.Count > 0, Self.NewFollowerChgDlg),
        eDataCheckType.Vip => News(() => AccountProfile.CheckRedPoint("Rp_BuyVip"), AccountProfile.RedPointStateChangeCallback),
        eDataCheckType.FunctionGroup => News(FunctionGroupMgr.Instance.IsShowRedPoint, FunctionGroupMgr.Instance.DataChangeDlg),
        eDataCheckType.ChargeFB => News(() => ShopMgr.Instance.HasChargeFBAward, ShopMgr.Instance.ChargeFBDlg),
        eDataCheckType.WheelLottery => News(WheelLotteryMgr.Instance.IsShowRedPoint, WheelLotteryMgr.Instance.DataChangeDlg),
        _ => null,
    };

    private static Badge News(Func<bool> hasNews, params Signal[] changes) => new(() => 0, hasNews, changes);

    private static Badge Counted(Func<int> count, params Signal[] changes) => new(count, () => false, changes);
}
