namespace Skirmish.Client;

/// <summary>Lets a new player choose a name.</summary>
public sealed class HallSetUserNameState : HallScreenState<HallSetUserNameState, UISetUserName>
{
    public override bool CanGoBack => false;

    public override void OnEnterState(object? arg)
    {
        base.OnEnterState(arg);
        SelfPlayerInfo.Instance.PlayerInfo.ChangeCallback.Add(GoOn);
    }

    public override void OnLeaveState()
    {
        SelfPlayerInfo.Instance.PlayerInfo.ChangeCallback.Remove(GoOn);
        base.OnLeaveState();
    }

    private static void GoOn()
    {
        if (SelfPlayerInfo.Instance.UserName != "")
            HallState.EnterDefaultState();
    }
}
