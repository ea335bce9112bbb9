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

    public override void OnLeaveState()
    {
        UIHallRoleInfoDetail.DestroyInstance();
        UIHallRoleInfo.DestroyInstance();
    }
}
