namespace Skirmish.Client;

/// <summary>Tells a dead player how long it takes until he is back.</summary>
public sealed class UIPlayerRoleCtrlItem : UIPlayerCtrlItem
{
    public SceneNode ReviveNode;
    public Label ReviveTimeLabel;

    protected override void OnInitializeContext() => Hide();
    protected override void OnInitializePlayer() => Hide();
    protected override void OnUninitializePlayer() => Hide();

    protected override void OnLateUpdate()
    {
        if (Player == null || _context == null)
            return;
        var reviveTime = Player.RoleEntity?.Unit?.UnitState == UnitState.DieEnd ? _context.GetPlayerReviveTimeMs(Player.ID) : 0;
        ReviveNode.SetActive(reviveTime > 0);
        if (reviveTime > 0)
            ReviveTimeLabel.Text = Utility.ToCachedString(Math.Max(0, (reviveTime - _context.FrameSynchr.CurrentTimeMs + 500) / 1000));
    }

    private void Hide() => ReviveNode.SetActive(false);
}
