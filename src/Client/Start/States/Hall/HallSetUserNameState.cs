namespace Skirmish.Client;

/// <summary>The first evening: nobody knows yet how the player is called.</summary>
public sealed class HallSetUserNameState : HallScreenState<HallSetUserNameState, UIHallName>
{
    public override bool CanGoBack => false;

    public override void OnEnterState(object? arg)
    {
        base.OnEnterState(arg);
        SelfPlayerInfo.Instance.NameChangeCallback.Add(HallState.EnterDefaultState);
    }

    public override void OnLeaveState()
    {
        SelfPlayerInfo.Instance.NameChangeCallback.Remove(HallState.EnterDefaultState);
        base.OnLeaveState();
    }
}
