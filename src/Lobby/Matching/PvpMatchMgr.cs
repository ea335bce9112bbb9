namespace Skirmish.Lobby;

/// <summary>Finds the player others to play with.</summary>
public sealed class PvpMatchMgr : Manager<PvpMatchMgr>
{
    public readonly Signal ChangeCallback = new();

    /// <summary>What he waits to play; null while he waits for nobody.</summary>
    public Msg.PVPMODE? Mode
    {
        get;
        private set
        {
            field = value;
            ChangeCallback.Raise();
        }
    }

    public void ReqMatch(Msg.PVPMODE mode) => Server.AskAndWait(new Msg.CSReqPvp { Mode = mode });

    public void ReqCancel() => Server.AskAndWait(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpMatchCancel });

    [AtLogin(LoginStep.Team)]
    private void LeaveQueue(Msg.CSRspLogin login) => Mode = null;

    [OnMessage]
    private void NtfMatch(Msg.CSNtfPvpMatch match) => Mode = match.Mode;

    [OnMessage]
    private void NtfCancel(Msg.CSNtfPvpMatchCancel cancel) => Mode = null;

    [OnMessage]
    private void NtfFound(Msg.CSNtfPvp found) => Mode = null;
}
