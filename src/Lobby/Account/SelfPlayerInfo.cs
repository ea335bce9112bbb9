namespace Skirmish.Lobby;

/// <summary>The player who is signed in.</summary>
public sealed partial class SelfPlayerInfo : Manager<SelfPlayerInfo>
{
    public readonly Signal LoginCallback = new();

    public string UserId { get; private set; } = "";

    public bool Logined { get; private set; }

    /// <summary>The player's team or room.</summary>
    public HallTeamInfo TeamInfo { get; } = new();

    public MatchingInfo MatchingInfo { get; } = new();

    public VoteInfo VoteInfo { get; } = new();

    public override void Initialize()
    {
        base.Initialize();
        foreach (var part in (object[])[TeamInfo, MatchingInfo, VoteInfo])
            Server.Register(part);
        KeepCurrencies();
    }

    /// <summary>Takes everything that the server knows of the player. After a broken link that is all of it again.</summary>
    public void Login(Msg.CSRspLogin login)
    {
        Server.Fill(login);
        LoginCallback.Raise();
    }

    /// <param name="clearAll">Somebody else comes: whom the player knew is forgotten too.</param>
    public void Logout(bool clearAll)
    {
        if (!Logined)
            return;
        TeamInfo.Logout();
        MatchingInfo.StopMathcing(success: false);
        Logined = false;
        foreach (var attr in _attrTable.Values)
            attr.Value = 0;
    }

    [AtLogin(LoginStep.Farewell)]
    private void LeaveLast(Msg.CSRspLogin login) => Logout(clearAll: login.Id != UserId);

    [AtLogin(LoginStep.SignedIn)]
    private void SignIn(Msg.CSRspLogin login) => (Logined, UserId, UserName) = (true, login.Id, login.UsrName);
}
