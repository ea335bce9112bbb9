namespace Skirmish.Client;

/// <summary>
/// Tells a dead player how long it takes until he is back, and lets him choose another fighter where the mode allows it.
/// </summary>
public sealed class UIPlayerRoleCtrlItem : UIPlayerCtrlItem
{
    public SceneNode ReviveNode;
    public SceneNode ReviveBox;
    public Label ReviveTimeLabel;

    /// <summary>Who sent the player to bed, if anybody did.</summary>
    public Label TxtCauser;

    /// <summary>Tells who can wake him, where he doesn't wake by himself.</summary>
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
        HelpNode.SetActive(_context is DefenseModeContext { Finished: false } && Player.IsInBed);
        ReviveNode.SetActive(Player.SecondsInBed != null);
        if (Player.SecondsInBed is { } wait)
            ReviveTimeLabel.Text = Utility.ToCachedString(wait);

        // Nothing covers the introduction.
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
            TxtCauser.Text = UIBattleShowKill.NameKiller(info) is { Length: > 0 } name ? Texts.Get("Battle_SentToBed", name) : "";
    }

    private void Hide()
    {
        ReviveNode.SetActive(false);
        HelpNode.SetActive(false);
        ChangeRoleNode.SetActive(false);
    }
}
