namespace Skirmish.Lobby;

/// <summary>The corners of the lobby in which something may wait for the player.</summary>
public enum eDataCheckType
{
    Unknown, Chest, Role, Friend, Chat, Active, Email, CL, NewFollower, FB, Rune, Vip, ChargeFB, Notice, Activity, ActNotice, Share,
    Award, WLA, NewerAct, Bag, Corps, Achievement, AchieveOV, AchieveZH, AchievePVP, AchieveHero, MLA, Return, FunctionGroup,
    WheelLottery,
}

/// <summary>
/// What waits in one of them. The manager that knows says so once, when it begins: <c>Badge.Keep(eDataCheckType.Email, () => Unread,
/// DataChangeDlg)</c>. Doors that lead there show it.
/// </summary>
/// <param name="Count">How many things there are to be taken or read.</param>
/// <param name="HasNews">There is something to look at besides.</param>
public sealed record Badge(Func<int> Count, Func<bool> HasNews, Signal[] Changes)
{
    private static readonly Dictionary<eDataCheckType, Badge> All = [];

    public static void Keep(eDataCheckType type, Func<int> count, params Signal[] changes) => All[type] = new(count, () => false, changes);

    public static void Keep(eDataCheckType type, Func<bool> hasNews, params Signal[] changes) => All[type] = new(() => 0, hasNews, changes);

    public static void Keep(eDataCheckType type, Func<int> count, Func<bool> hasNews, params Signal[] changes) =>
        All[type] = new(count, hasNews, changes);

    /// <summary>Null where nobody keeps anything yet.</summary>
    public static Badge? Of(eDataCheckType type) => All.GetValueOrDefault(type);
}
