namespace Skirmish.Client;

/// <summary>The runes that the player brought, and the choice among his pages of them while he may still change.</summary>
public sealed class UIPlayerCrystalCtrlItem : UIPlayerCtrlItem
{
    public SceneNode CrystalPageNode;

    /// <summary>Counts down where there is no home to change at.</summary>
    public Label CyrstalPageTitle;
    public DropDown CrystalPageDropDown;
    public UICrystalStateItem[] Crystals;

    private List<Crystal>? _curUsingCrystals;
    private int _shownSec = -1;

    // The choice changes because the page has, not the other way round.
    private bool _isInitingCrystalPage;

    protected override void OnAwake() => CrystalPageDropDown.Change.Add(OnCrystalPageChange);

    protected override void OnInitializeContext()
    {
        CrystalPageNode.SetActive(false);
        ShowCrystals(null);
    }

    protected override void OnInitializePlayer()
    {
        CrystalPageDropDown.Clear();
        foreach (var page in Player!.CrystalPages)
            CrystalPageDropDown.Add(page.Data.Name);
        ShowCrystals(Player.UsingCrystals);
    }

    protected override void OnUninitializePlayer() => ShowCrystals(null);

    protected override void OnLateUpdate()
    {
        if (Player == null)
            return;
        CrystalPageNode.SetActive(CanChoosePage(Player, out var sec));
        if (sec != _shownSec)
            CyrstalPageTitle.Text = sec > 0 ? Texts.Get("Battle_SelectCrystalPageCountDown", sec) : "";
        _shownSec = sec;
        if (Player.UsingCrystals != _curUsingCrystals)
            ShowCrystals(Player.UsingCrystals);
    }

    private void ShowCrystals(List<Crystal>? crystals)
    {
        _curUsingCrystals = crystals;
        for (var i = 0; i < Crystals.Length; i++)
            Crystals[i].SetCrystal(crystals?.ElementAtOrDefault(i));

        _isInitingCrystalPage = true;
        CrystalPageDropDown.Value = Player == null ? -1 : Player.CrystalPages.IndexOf(Player.UsingPage!);
        _isInitingCrystalPage = false;
    }

    /// <param name="sec">What is left of the time for it; 0 where it has no limit.</param>
    private bool CanChoosePage(BattlePlayer player, out int sec)
    {
        sec = 0;
        if (player is not { RoleEntity: { } role, CrystalPages.Count: > 1, UsingPage: not null }
            || UIRoleChoose.IsVisable || GameWorld.Instance.DisableRoleChoose)
            return false;
        if (player.CanChooseRole())
            return true;
        if (_context!.Map.GetBornPoint(player.CampId) != null)
            return _context.Map.IsInSelfBornPoint(role);

        var config = GameConfig.Instance;
        var end = player.LastChangeRoleTimeMs != 0
            ? player.LastChangeRoleTimeMs + config.ChangeCrystalPageTimeMs
            : config.FirstChangeCrystalPageTimeMs;
        sec = (int)Math.Max(0, (end - _context.FrameSynchr.CurrentTimeMs + 999) / 1000);
        return sec > 0;
    }

    private void OnCrystalPageChange(int idx)
    {
        if (_isInitingCrystalPage || Player is not { RoleEntity: not null } player)
            return;

        var page = player.CrystalPages.ElementAtOrDefault(idx);
        if (page != null && page != player.GetCrystalPageByRoleId(player.RoleId))
            FrameCommandHelper.SendHostCommand<CommandChangeCrystalPage>(
                it => (it.RoleId, it.PageId) = (player.RoleId, page.Data.Id));

        // Until the battle has taken it, the old one is worn.
        ShowCrystals(player.UsingCrystals);
    }
}
