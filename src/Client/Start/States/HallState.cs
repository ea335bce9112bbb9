using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>The player is between two battles.</summary>
public sealed class HallState : OnlineState<HallState>, ILobbyNavigator
{
    private static Msg.CSNtfPvpStatus? _result;

    bool ILobbyNavigator.InHall => Active;
    bool ILobbyNavigator.InRoom => false;

    public static void ProcessEnterHall() => OnlineState.Instance!.Fsm.EnterState(Name);

    /// <summary>Tells the player what a battle has brought him, as soon as he is here.</summary>
    public static void ShowResult(Msg.CSNtfPvpStatus result)
    {
        if (IsInstanceActive)
            UIHallResults.Open(result);
        else
            _result = result;
    }

    public override void OnEnterState(object? arg)
    {
        FrameLimiter.Rate = GameSettings.Instance.HighFps ? 60 : 30;
        HallConnector.Instance.HallNetwork.RegisterMsgCallback(this);
        UIHallBg.CreateInstance();
        if (SelfPlayerInfo.Instance.UserName == "")
            UIHallName.CreateInstance();
        else
            UIHallMain.CreateInstance();
        if (_result != null)
            UIHallResults.Open(_result);
        _result = null;
    }

    public override void OnLeaveState()
    {
        HallConnector.Instance.HallNetwork.UnregisterMsgCallback(this);
        UIMenuManager.CloseAll();
    }

    // Most rooms have no screen yet.
    void ILobbyNavigator.Enter(string state)
    {
        var fsm = OnlineState.Instance!.Fsm;
        fsm.EnterState(fsm.HasState(state) ? state : Name);
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvp)]
    private void OnPvpNtf(CSTcpMsg msg)
    {
        var match = msg.Ntf.Pvp;
        BattleConnector.Instance.Login(
            new(match.Mode, match.PvpId, match.PvpTCPSvrAddr, match.PvpUDPSvrAddr), BattleState.Instance!.OnLoginResult);
    }
}
