namespace Skirmish.Client;

/// <summary>Shows the player's charms, and a list to choose another page (a set of charms) while that is allowed.</summary>
public sealed class UIPlayerCrystalCtrlItem : UIPlayerCtrlItem
{
    public SceneNode CrystalPageNode;

    /// <summary>Shows the seconds left to change the page, on maps without a spawn area.</summary>
    public Label CyrstalPageTitle;
    public DropDown CrystalPageDropDown;
    public UICrystalStateItem[] Crystals;

    /// <summary>Contains <see cref="Crystals"/>. Hidden if the player wears none.</summary>
    public SceneNode CrystalRow;

    private List<Crystal>? _curUsingCrystals;
    private int _shownSec = -1;

    // True while code sets the selected page, so that the change event is ignored.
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
            CrystalPageDropDown.Add(NameOf(page.Data));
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
        CrystalRow.SetActive(crystals is { Count: > 0 });
        for (var i = 0; i < Crystals.Length; i++)
            Crystals[i].SetCrystal(crystals?.ElementAtOrDefault(i));

        _isInitingCrystalPage = true;
        CrystalPageDropDown.Value = Player == null ? -1 : Player.CrystalPages.IndexOf(Player.UsingPage!);
        _isInitingCrystalPage = false;
    }

    // The name is empty if the player has not given one.
    private static string NameOf(CrystalPageData page) => page.Name != "" ? page.Name : Texts.Get("Rune_Page_Def", page.Id);

    /// <param name="sec">Seconds left to choose; 0 if there is no time limit.</param>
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
        var endMs = player.LastChangeRoleTimeMs != 0
            ? player.LastChangeRoleTimeMs + config.ChangeCrystalPageTimeMs
            : config.FirstChangeCrystalPageTimeMs;
        sec = (int)Math.Max(0, (endMs - _context.FrameSynchr.CurrentTimeMs + 999) / 1000);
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

        // Show the old page until the battle has executed the command.
        ShowCrystals(player.UsingCrystals);
    }
}
