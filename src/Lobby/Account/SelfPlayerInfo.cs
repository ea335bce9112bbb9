namespace Skirmish.Lobby;

/// <summary>The logged-in player.</summary>
public sealed partial class SelfPlayerInfo : Manager<SelfPlayerInfo>
{
    private const string OfflineUser = "OfflineUser";

    /// <summary>The value of <see cref="PlayerInfo"/> before the first login.</summary>
    public static readonly PlayerInfo EmptyPlayerInfo = new("");

    public readonly Signal LoginCallback = new();

    /// <summary>
    /// Raised when the player logs out. They have already left their team, but all other data is still available. Everything that runs
    /// for the player must stop now.
    /// </summary>
    public readonly Signal LogoutCallback = new();

    /// <summary>The player's own profile. <see cref="EmptyPlayerInfo"/> before the first login.</summary>
    public PlayerInfo PlayerInfo { get; private set; } = EmptyPlayerInfo;

    public string UserId => PlayerInfo.UserId;

    public string UserName => PlayerInfo.UserName;

    public bool Logined { get; private set; }

    /// <summary>The player plays without a server.</summary>
    public bool Offline { get; private set; }

    /// <summary>The player's team or room.</summary>
    public HallTeamInfo TeamInfo { get; } = new();

    public MatchingInfo MatchingInfo { get; } = new();

    public VoteInfo VoteInfo { get; } = new();

    public override void Initialize()
    {
        base.Initialize();
        foreach (var handler in (object[])[TeamInfo, MatchingInfo, VoteInfo])
            Server.Register(handler);
        RegisterCurrencies();
        RegisterPortraits();
        Every(1, CheckExpirations);
    }

    public override void Uninitialize()
    {
        AccountProfile.Save();
        base.Uninitialize();
    }

    /// <summary>Initializes the lobby from the server's reply. After a reconnect this replaces all data.</summary>
    public void Login(Msg.CSRspLogin login)
    {
        Server.RunLoginHandlers(login);
        LoginCallback.Raise();
    }

    /// <param name="clearAll">Also clears the player's settings, follows and running votes. True if another player logs in.</param>
    public void Logout(bool clearAll)
    {
        if (!Logined)
            return;
        TeamInfo.Logout(clearAll);
        LogoutCallback.Raise();
        AccountProfile.Accout = null;
        (Logined, Offline, ShowedUsage, HasLeftBattle, FBToken, ToEvalRankSeason) = (false, false, false, false, "", 0);
        foreach (var attr in _attrTable.Values)
            attr.Value = 0;
        if (!clearAll)
            return;
        MatchingInfo.StopMathcing(success: false);
        ClearFollows();
        VoteInfo.Finish();
        _setting.Clear();
        CurrentRandomUserName = "";
    }

    /// <summary>Logs in a local player who owns every role.</summary>
    public void OfflineLogin()
    {
        (Logined, Offline) = (true, true);
        PlayerInfo = PlayerInfoManager.Instance.GetPlayerInfo(OfflineUser, autoCreate: true, autoRequestInfo: false)!;
        (PlayerInfo.UserName, PlayerInfo.PortraitId) = (RandomRoleName.GetOneRandomName(), 1);
        SetAttrValue(PlayerAttrType.Level, 1);
        SetAttrValue(PlayerAttrType.Exp, 1);
        ClearFollows();
        foreach (var role in RoleDataMgr.Instance.RoleList)
            RoleDataMgr.Instance.AddNewRole(role);
        PlayerInfo.NotifyChange();
    }

    [AtLogin(LoginStep.Logout)]
    private void LogoutPrevious(Msg.CSRspLogin login) => Logout(clearAll: login.Id != UserId);

    [AtLogin(LoginStep.LoggedIn)]
    private void MarkLoggedIn(Msg.CSRspLogin login) => (Logined, Offline, AccountProfile.Accout) = (true, false, login.Id);

    [AtLogin(LoginStep.PlayerData)]
    private void FillPlayerInfo(Msg.CSRspLogin login)
    {
        var players = PlayerInfoManager.Instance;
        PlayerInfo = players.GetPlayerInfo(login.Id, autoCreate: true, autoRequestInfo: false)!;
        PlayerInfo.FillOwn(login);
    }

    [AtLogin(LoginStep.PlayerDataDone)]
    private void NotifyPlayerInfo(Msg.CSRspLogin login) => PlayerInfo.NotifyChange();
}
