namespace Skirmish.Client;

/// <summary>
/// Lets the player choose a fighter, at the start or whenever the battle allows a change. The choice is sent as a battle command. The
/// popup closes when the battle has executed it.
/// </summary>
[ResourceConfig("UI/Battle/UIRoleChoose")]
public sealed class UIRoleChoose : UIMenu<UIRoleChoose>
{
    // Milliseconds before the start at which the selected fighter is requested automatically.
    private const int AutoChooseMs = 500;

    /// <summary>Shows the selected fighter.</summary>
    public RoleCard Role;
    public SceneNode CharacterIconGrid;
    public UIRoleChooseItem ItemTmpl;
    public SceneNode PlayerPrepareGrid;
    public Label MapModeText;
    public Label MapNameText;

    /// <summary>Says when the fighter can be changed.</summary>
    public Label TxtChooseTips;
    public Button BtnStart;

    /// <summary>Seconds until the selected fighter is chosen automatically.</summary>
    public Label TxtTime;

    /// <summary>The respawn time, if a dead player changes their fighter.</summary>
    public Label TimeLeftText;

    /// <summary>Shown instead of the button if a team mate has the selected fighter.</summary>
    public SceneNode ObjDis;
    public Label TxtSel;

    private readonly List<UIRoleChooseItem> _characterItems = [];
    private readonly List<UIPlayerPrepareItem> _playerItems = [];
    private uint _choosedRoleId;

    /// <summary>True while the request has been sent but not executed yet.</summary>
    private bool _waitClose;

    /// <summary>True if the player had no fighter when the popup opened.</summary>
    private bool _autoClose;

    private static BattlePlayer? Host => GameStuff.HostPlayer;

    /// <summary>
    /// Called if a team mate has chosen the fighter first. Clears the pending request, so that the player can choose again or gets the
    /// fighter that is selected at the end of the countdown.
    /// </summary>
    public static void OnRoleTaken()
    {
        UIPopupTips.ShowLocalized("ChooseRoleTips_MemberChoosed");
        if (HasInstance)
            Instance._waitClose = false;
    }

    protected override void Initialize()
    {
        _autoClose = Host is null or { RoleId: 0 };
        if (GameStuff.GameContext is not { } battle || Host == null)
            return;

        MapModeText.Text = ModeTexts.Target(battle.Mode, Host.CampId);
        MapNameText.Text = GameStuff.GameCreateaInfo!.MapConfig.LocalizedName;
        TxtChooseTips.Text = battle.Options.RoleChooseType switch
        {
            RoleChooseType.ChooseOnStart => Texts.Get("ChooseRole_CantChange"),
            RoleChooseType.ChooseAtHomeWhenLocked => Texts.Get("ChooseRole_CantChange2"),
            _ => "",
        };
        ListRoles(battle, Host);
    }

    protected override void OnStart()
    {
        if (Host is { } host)
            SetSelection(host.RoleId != 0 ? host.RoleId : Favourite(host));
    }

    protected override void OnInvisable() => _waitClose = _autoClose = false;

    protected override void OnUpdate()
    {
        if (GameStuff.GameContext == null || Host is not { } host || !host.CanChooseRole() || IsDone(host))
        {
            IsVisable = false;
            return;
        }
        var leftMs = host.RoleId == 0 && GameStuff.LockedSpawnArea is { } home ? home.UnlockCountDownMs : 0;
        TxtTime.Text = leftMs > 0 ? Utility.ToCachedString((leftMs + 999) / 1000) : "";
        if (leftMs is > 0 and < AutoChooseMs && _autoClose && !_waitClose && host.CanChooseRole(_choosedRoleId))
            Request(_choosedRoleId);
        TimeLeftText.Text = host.RespawnSeconds is { } seconds ? Texts.Get("ReviveLeftTime", seconds) : "";
        RefreshTeam(host);
    }

    /// <summary>Returns the player's favourite fighter, or the first valid one.</summary>
    private static uint Favourite(BattlePlayer host)
    {
        var favourite = host.ValidRoles.Find(role => role.Id == SelfPlayerInfo.Instance.PlayerInfo.FavouriteRole);
        return (favourite ?? host.ValidRoles.FirstOrDefault())?.Id ?? 0;
    }

    private bool IsDone(BattlePlayer host) => host.RoleId != 0 && (_autoClose || (_waitClose && host.RoleId == _choosedRoleId));

    /// <summary>Lists all fighters: first the player's own ones, each group sorted by type.</summary>
    private void ListRoles(GameContext battle, BattlePlayer host)
    {
        var ownedIds = host.ValidRoles.Select(role => role.Id).ToHashSet();
        var roles = GameStuff.GameCreateaInfo!.ValidRoles.Concat(ownedIds).Concat(battle.Options.FreeRoleList).Distinct()
            .Select(Tables.GetRoleInfo).OfType<Msg.Role>()
            .OrderBy(role => !ownedIds.Contains(role.Id)).ThenBy(role => role.Type).ThenBy(role => role.Id);
        foreach (var role in roles)
        {
            var item = ItemTmpl.SceneNode.Copy().Get<UIRoleChooseItem>()!;
            item.SceneNode.SetParent(CharacterIconGrid);
            item.SceneNode.SetActive(true);
            item.Initialize(role.Id, locked: !ownedIds.Contains(role.Id));
            item.SceneNode.GetOrAdd<Button>().Click.Add(() => OnClickItem(role.Id));
            _characterItems.Add(item);
        }
    }

    private void OnClickItem(uint characterId)
    {
        if (Host is not { } host)
            return;
        if (host.GetValidRole(characterId) != null)
            SetSelection(characterId);
        else
            UIPopupTips.ShowLocalized(
                host.Context.CheckRoleValid(characterId) ? "ChooseRoleTips_CantUse" : "ChooseRoleTips_NotOpen");
    }

    private void SetSelection(uint characterId)
    {
        _choosedRoleId = characterId;
        foreach (var item in _characterItems)
            item.Selected.SetActive(item.RoleId == characterId);
        Role.Show(characterId, characterId, Host?.GetValidRole(characterId)?.SkinId ?? 0);
    }

    [Control]
    private void OnClickChoose()
    {
        if (Host is not { } host)
            Close();
        else if (host.RoleId == _choosedRoleId)
            _waitClose = true;
        else if (host.CanChooseRole(_choosedRoleId))
            Request(_choosedRoleId);
        else
            OnRoleTaken();
    }

    [Control]
    private void OnClickMapInfo() => UIModeDesc.Show(GameStuff.GameCreateaInfo!.MapConfig.Mode, GameStuff.HostCamp);

    private void Request(uint characterId)
    {
        _waitClose = true;
        FrameCommandHelper.SendHostCommand<CommandChangeRole>(command => command.RoleId = characterId);
    }

    private void RefreshTeam(BattlePlayer host)
    {
        var mates = host.Team.PlayerList.Where(player => player != host).ToList();
        while (_playerItems.Count < mates.Count && UIPlayerPrepareItem.Create(PlayerPrepareGrid, usePool: false) is { } row)
            _playerItems.Add(row);
        for (var i = 0; i < _playerItems.Count; i++)
        {
            _playerItems[i].SceneNode.SetActive(i < mates.Count);
            if (i < mates.Count)
                _playerItems[i].Refresh(mates[i]);
        }

        foreach (var item in _characterItems)
            item.Taken.SetActive(mates.Exists(mate => mate.RoleId == item.RoleId));
        var isTaken = !host.Context.CanChooseSameRole && mates.Exists(mate => mate.RoleId == _choosedRoleId);
        BtnStart.SceneNode.SetActive(!isTaken);
        ObjDis.SetActive(isTaken);
        if (isTaken)
            TxtSel.Text = Texts.Get("ChooseRole_Selected", Tables.GetRoleInfo(_choosedRoleId)?.Name);
    }
}
