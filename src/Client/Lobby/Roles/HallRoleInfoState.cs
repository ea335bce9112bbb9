namespace Skirmish.Client;

/// <summary>The fighters. Whoever asks for one, or for an outfit, sees only that.</summary>
public sealed class HallRoleInfoState : HallState<HallRoleInfoState>
{
    /// <summary>The list is open, and above it whom the player has chosen there; 0 for nobody.</summary>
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
            uint wanted => wanted,
            PageTarget spot => (uint)spot.Item,
            Listed listed => listed.Id,
            _ => 0u,
        };
        if (id == 0 || arg is Listed)
            UIHallRoleInfo.ShowPopup();
        if (id != 0)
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
