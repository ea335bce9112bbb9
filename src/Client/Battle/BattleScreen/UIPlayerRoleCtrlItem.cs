namespace Skirmish.Client;

/// <summary>Shows the respawn time of a dead player, and the button to choose another fighter if the mode allows that.</summary>
public sealed class UIPlayerRoleCtrlItem : UIPlayerCtrlItem
{
    public SceneNode ReviveNode;
    public SceneNode ReviveBox;
    public Label ReviveTimeLabel;

    /// <summary>Names the player or unit that killed the player. Empty if there is none.</summary>
    public Label TxtCauser;

    /// <summary>Shown if the player does not respawn automatically but has to be revived by others.</summary>
    public SceneNode HelpNode;
    public SceneNode ChangeRoleNode;

    protected override void OnInitializeContext() => Hide();

    protected override void OnInitializePlayer()
    {
        Hide();
        Player!.Context.PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
    }

    protected override void OnUninitializePlayer()
    {
        Player!.Context.PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;
        Hide();
    }

    protected override void OnLateUpdate()
    {
        if (Player == null || _context == null)
            return;
        HelpNode.SetActive(_context is DefenseModeContext { Finished: false } && Player.IsDefeated);
        ReviveNode.SetActive(Player.RespawnSeconds != null);
        if (Player.RespawnSeconds is { } seconds)
            ReviveTimeLabel.Text = Utility.ToCachedString(seconds);

        // Do not open the popup before the introduction has ended.
        var canChoose = _context.Started && Player.CanChooseRole()
            && !GameWorld.Instance.DisableRoleChoose && !UIRoleChoose.IsVisable;
        ChangeRoleNode.SetActive(canChoose);
        if (canChoose && Player is { RoleId: 0, IsComputer: false } && !UIBattleRecovery.HasInstance && !UIBattleLoading.HasInstance)
            UIRoleChoose.ShowPopup();
    }

    [Control]
    private void OnClickChangeCharacter() => UIRoleChoose.ShowPopup();

    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        if (info.DeathPlayer == Player)
            TxtCauser.Text = UIBattleShowKill.GetKillerName(info) is { Length: > 0 } name ? Texts.Get("Battle_SentToBed", name) : "";
    }

    private void Hide()
    {
        ReviveNode.SetActive(false);
        HelpNode.SetActive(false);
        ChangeRoleNode.SetActive(false);
    }
}
