namespace Skirmish.Client;

/// <summary>The fighters. Whoever asks for one, or for an outfit, sees only that.</summary>
public sealed class HallRoleInfoState : HallState<HallRoleInfoState>
{
    /// <summary>One whom the player has chosen from the list, which is still open below.</summary>
    private sealed record Listed(uint Id);

    public override object? WayBack(object? arg) =>
        !UIHallRoleInfoDetail.HasInstance ? arg
        : UIHallRoleInfo.HasInstance ? new Listed(UIHallRoleInfoDetail.Instance.RoleId)
        : UIHallRoleInfoDetail.Instance.RoleId;

    public override void OnEnterState(object? arg)
    {
        if (arg is not uint)
            UIHallRoleInfo.ShowPopup();
        if (((arg as Listed)?.Id ?? arg as uint?) is { } id)
            UIHallRoleInfoDetail.ShowRoleSkin(id);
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
