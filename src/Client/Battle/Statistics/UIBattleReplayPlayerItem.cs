namespace Skirmish.Client;

/// <summary>A player in the replay controls. A click makes the camera follow this player.</summary>
public sealed class UIBattleReplayPlayerItem : PlayerRow
{
    /// <summary>The background's alpha for players who are not followed.</summary>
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
