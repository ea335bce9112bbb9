namespace Skirmish.Lobby;

/// <summary>The player's clan and its members, and other clans.</summary>
public sealed partial class CorpsManager : Manager<CorpsManager>
{
    /// <summary>Raised when anything changes in the player's own clan.</summary>
    public readonly Signal UpdateCallback = new();

    private readonly List<CorpsMemberInfo> _memberList = [];
    private readonly List<JoinReqInfo> _joinReqList = [];

    // Clans that the player has applied to since the login, or since leaving the last clan.
    private readonly HashSet<string> _appliedClans = [];

    /// <summary>Null if the player is in no clan, and until the server has sent its data.</summary>
    public CorpsInfo? SelfCorpsInfo { get; private set; }

    /// <summary>The player's own entry in the member list.</summary>
    public CorpsMemberInfo? SelfInfo => GetMember(Self.UserId);

    public IReadOnlyList<CorpsMemberInfo> MemberList => _memberList;
    public IReadOnlyList<JoinReqInfo> JoinReqList => _joinReqList;

    /// <summary>The clan's data have arrived.</summary>
    public bool Inited => SelfCorpsInfo != null;
    public bool IsInCorps => Inited || Self.PlayerInfo.IsInCorps;
    public Msg.CORPSMEMBERTYPE SelfJob => SelfInfo?.Job ?? Msg.CORPSMEMBERTYPE.Null;
    public int ViceCaptainCnt => _memberList.Count(member => member.Job == Msg.CORPSMEMBERTYPE.ViceCaptain);

    /// <summary>The player level at which clans become available.</summary>
    public static uint OpenLevel => Tables.CommonCfgInfo.CorpsLevel;
    public static bool IsOpen => Self.GetAttrValue(PlayerAttrType.Level) >= OpenLevel;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public static string GetJobName(Msg.CORPSMEMBERTYPE job) => Texts.Get($"Corps_Job_{(int)job}");

    public CorpsMemberInfo? GetMember(string userId) => _memberList.Find(member => member.Id == userId);

    public bool CheckPermission(Msg.CORPSPRIVILEGETYPE privilege) =>
        SelfInfo != null && Tables.HasCorpsPrivilege(SelfJob, privilege);

    /// <summary>Returns true and shows a message if the player lacks the privilege.</summary>
    private bool LacksPermission(Msg.CORPSPRIVILEGETYPE privilege)
    {
        if (CheckPermission(privilege))
            return false;
        LobbyHost.Ui.Tip(Texts.Get("Corps_NoPermission"));
        return true;
    }

    /// <param name="corps">Null if the player is in no clan.</param>
    private void InitCorpsInfo(Msg.CSDTCorps? corps)
    {
        ClearCorpsInfo();
        if (corps == null)
        {
            ClearSelfCorpsInfo();
            return;
        }
        _appliedClans.Clear();
        SelfCorpsInfo = new(corps);
        foreach (var member in corps.Members)
        {
            _memberList.Add(new(member.Id)
            {
                Job = member.Type, WeekWinCnt = member.WinCount,
                WeekContribution = member.WeekContribute, SumContribution = member.TotalContribute,
            });
            if (member.Type == Msg.CORPSMEMBERTYPE.Captain)
                SelfCorpsInfo.Captain = member.Id;
        }
        Self.PlayerInfo.SetCorps(corps.Id, corps.Name);
        (WeekWinCnt, CorpsDayContribution) = (corps.WeekWinCount, corps.DayContribute);
        _joinReqList.AddRange(corps.ApplyList.Select(application => new JoinReqInfo(application.Id, application.Ts)));
        _msgs.AddRange(
            from chat in corps.ChatList
            where !IsIgnored(chat.Type, chat.Para)
            orderby chat.Ts
            select new CorpsMsgInfo(chat.Type, chat.Ts, [.. chat.Para]));
        UpdateCallback.Raise();
    }

    private void ClearCorpsInfo()
    {
        SelfCorpsInfo = null;
        _memberList.Clear();
        _joinReqList.Clear();
        _msgs.Clear();
        (WeekWinCnt, CorpsDayContribution) = (0, 0);
    }

    /// <summary>The player is in no clan any more.</summary>
    private void ClearSelfCorpsInfo()
    {
        Self.PlayerInfo.SetCorps("", "");
        WeekBoxAwardLevel = 0;
    }

    // The clan's data arrive in a push shortly after the login.
    [AtLogin(LoginStep.Clan)]
    private void InitSelfInfo(Msg.CSRspLogin login)
    {
        var corps = login.Corps ?? new();
        _appliedClans.Clear();
        if (corps.Id != SelfCorpsInfo?.Id || GetMember(login.Id) == null)
            ClearCorpsInfo();
        Self.PlayerInfo.SetCorps(corps.Id, corps.Name);
        Self.PlayerInfo.Contribution = corps.TotalContribute;
        (SelfDayContribution, HasDailyAward, WeekBoxAwardLevel) = (corps.DayAddContribute, !corps.IsGetDayAward, corps.WeekBoxLevel);
        _weekIndex = ServerClock.Instance.WeekIndex;
        InitShopItems(corps.Goods);
        UpdateCallback.Raise();
    }

    // Contribution is a currency, so it is set together with the others.
    [AtLogin(LoginStep.Attributes)]
    private void FillContribution(Msg.CSRspLogin login) =>
        Self.SetAttrValue(PlayerAttrType.Contribution, login.Corps?.Contribute ?? 0);

    [OnMessage]
    private void NtfCorps(Msg.CSNtfCorps notification)
    {
        FillRecruitList(notification.RecruitList);
        if (notification.Corps != null)
            InitCorpsInfo(notification.Corps);
    }
}
