namespace Skirmish.Client;

/// <summary>One of the players in a replay. A press follows him.</summary>
public sealed class UIBattleReplayPlayerItem : PlayerRow
{
    /// <summary>Of those who are not followed.</summary>
    public float DefaultBgAlpha = 0.7f;

    protected override void RefreshDetails(BattlePlayer player) =>
        ImgBack.Color = ImgBack.Color with { a = player == GameStuff.LastLockPlayer ? 1 : DefaultBgAlpha };

    [Control]
    private void OnClick()
    {
        GameStuff.LockPlayer = Player;
        if (Player!.RoleEntity == null)
            UIPopupTips.ShowLocalized("PlayerRoleNotFound");
        else if (Player.RoleEntity.Unit is { UnitState: UnitState.DieEnd })
            UIPopupTips.ShowLocalized("PlayerReviving");
    }
}
