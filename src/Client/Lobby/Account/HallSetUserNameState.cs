namespace Skirmish.Client;

/// <summary>Lets a new player choose a name.</summary>
public sealed class HallSetUserNameState : HallScreenState<HallSetUserNameState, UISetUserName>
{
    public override bool CanGoBack => false;

    public override void OnEnterState(object? arg)
    {
        base.OnEnterState(arg);
        SelfPlayerInfo.Instance.PlayerInfo.ChangeCallback.Add(EnterHallIfNamed);
    }

    public override void OnLeaveState()
    {
        SelfPlayerInfo.Instance.PlayerInfo.ChangeCallback.Remove(EnterHallIfNamed);
        base.OnLeaveState();
    }

    private static void EnterHallIfNamed()
    {
        if (SelfPlayerInfo.Instance.UserName != "")
            HallState.EnterDefaultState();
    }
}
