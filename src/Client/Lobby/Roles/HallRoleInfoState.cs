namespace Skirmish.Client;

/// <summary>The state of the fighter screens. With the id of a fighter or an outfit, only its details open, without the list.</summary>
public sealed class HallRoleInfoState : HallState<HallRoleInfoState>
{
    /// <summary>Argument to restore the list, with the details of this fighter above it. 0 for only the list.</summary>
    private sealed record Listed(uint Id);

    public override object? GetReturnArg(object? arg)
    {
        var id = UIHallRoleInfoDetail.HasInstance ? UIHallRoleInfoDetail.Instance.RoleId : 0;
        return UIHallRoleInfo.HasInstance ? new Listed(id) : id;
    }

    public override void OnEnterState(object? arg)
    {
        var id = arg switch
        {
            uint roleOrSkin => roleOrSkin,
            PageTarget target => (uint)target.Item,
            Listed listed => listed.Id,
            _ => 0u,
        };
        if (id == 0 || arg is Listed)
            UIHallRoleInfo.ShowPopup();
        if (id != 0)
            UIHallRoleInfoDetail.ShowRoleSkin(id);
    }

    // Called when another fighter is opened while the state is already active.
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
