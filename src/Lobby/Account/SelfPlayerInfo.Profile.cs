namespace Skirmish.Lobby;

/// <content>How the player is called, and what he has done in battles.</content>
public sealed partial class SelfPlayerInfo
{
    public readonly Signal NameChangeCallback = new();
    public readonly Signal StatChangeCallback = new();

    /// <summary>Empty until he has chosen one.</summary>
    public string UserName { get; private set; } = "";

    /// <summary>Not to be written.</summary>
    public Msg.CSDTStat Stat { get; private set; } = new();

    /// <summary>The role that he plays most; one that he has until he has played.</summary>
    public uint FavouriteRole => Stat.MostUsedRole is not 0 and var role ? role : RoleDataMgr.Instance.ValidRoles.FirstOrDefault();

    /// <param name="done">Told whether that is his name now.</param>
    public void ReqSetName(string name, Action<bool>? done = null) =>
        Server.AskAndWait(new Msg.CSReqUsrNameSet { UsrName = name }, done);

    /// <summary>Asks for a name that nobody has.</summary>
    public void ReqRandomName(Action<Msg.CSRspUsrNameRandom?> callback) =>
        Server.AskAndWait(new Msg.CSReqUsrNameRandom(), callback);

    [AtLogin(LoginStep.Statistics)]
    private void FillStatistics(Msg.CSRspLogin login) => SetStatistics(login.Stat);

    [OnMessage]
    private void RspSetName(Msg.CSRspUsrNameSet rsp)
    {
        UserName = rsp.UsrName;
        NameChangeCallback.Raise();
    }

    // A battle that still runs has none yet.
    [OnMessage]
    private void NtfPvpStatus(Msg.CSNtfPvpStatus status)
    {
        if (status.Stat == null)
            return;
        SetStatistics(status.Stat);
        SetAttrValue(PlayerAttrType.Level, status.Lvl);
    }

    private void SetStatistics(Msg.CSDTStat? stat)
    {
        Stat = stat ?? new();
        StatChangeCallback.Raise();
    }
}
