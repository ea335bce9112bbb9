namespace Skirmish.Client;

/// <summary>The fighters. Whoever asks for one, or for an outfit, sees only that.</summary>
public sealed class HallRoleInfoState : HallState<HallRoleInfoState>
{
    public override void OnEnterState(object? arg)
    {
        if (arg is uint id)
            UIHallRoleInfoDetail.ShowRoleSkin(id);
        else
            UIHallRoleInfo.ShowPopup();
    }

    // He is here already, and is led to another one.
    public override void OnRefreshState(object? arg)
    {
        HallState.ClosePopups();
        OnEnterState(arg);
    }

    public override void OnLeaveState()
    {
        HallState.ClosePopups();
        UIHallRoleInfoDetail.DestroyInstance();
        UIHallRoleInfo.DestroyInstance();
    }
}
