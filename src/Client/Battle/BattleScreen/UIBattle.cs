namespace Skirmish.Client;

/// <summary>
/// The screen shown during a battle, with all controls and displays. It tells its widgets which battle is running, who the local player
/// is, and which entity they control.
/// </summary>
[ResourceConfig("UI/Battle/UIBattle")]
public sealed partial class UIBattle : UIMenu<UIBattle>
{
    /// <summary>The differences of the screen in some modes. The layouts have the names of the modes.</summary>
    public Layouts Layout;

    /// <summary>Blocks all input after the end of the battle.</summary>
    public SceneNode InputBlock;
    public SceneNode ModeRoot;

    /// <summary>Parent of everything that must be in front of the other widgets.</summary>
    public SceneNode FrontRoot;
    public UIBattleScreenIndicatorCtrl ScrreenIndicatorCtrl;
    public Button SettingBtn;
    public Button StatisticsBtn;

    /// <summary>Opens a description of the mode's goal.</summary>
    public Button SuccessCondNode;
    public SceneNode NetworkStatusIcon;
    public UIBattleTips BattleTips;
    public UIMiniMap MiniMap;

    /// <summary>Highlights <see cref="SuccessCondNode"/> in the player's first few battles of a mode.</summary>
    public SceneNode SuccessCondEffct;

    /// <summary>Hidden while the player controls no living entity.</summary>
    public SceneNode RoleCtrlNode;

    /// <summary>Parent of all control widgets.</summary>
    public SceneNode CtrlItemRoot;
    public UIPlayerMoveCtrlItem Move;
    public UIPlayerWeaponCtrlItem Weapon;
    public UIPlayerSkillCtrlItem Skill;

    private const int BattlesWithHint = 5;
    private const float HintTime = 60;

    private UIPlayerCtrlItem[] _items = [];
    private GameContext? _context;

    /// <summary>The mode's score panel. Null if the mode has none.</summary>
    [Optional] public SceneNode? ModeUIObj { get; set; }

    /// <summary>Null if the mode does not show the map.</summary>
    public static UIMiniMap? ShownMiniMap => HasInstance && Instance.MiniMap.Initialized ? Instance.MiniMap : null;

    public T? GetPlayerCtrlItem<T>() where T : UIPlayerCtrlItem =>
        Array.Find(_items, static item => item.GetType() == typeof(T)) as T;

    /// <summary>Called after the battle and its players are set up.</summary>
    public void InitializeBattle(GameCreateInfo battleCreateInfo)
    {
        _context = GameStuff.GameContext!;
        InputBlock.SetActive(false);
        Layout.CurrentLayoutName = $"{_context.Mode}";
        NetworkStatusIcon.SetActive(_context.FrameSynchr is NetworkFrameSynchr);
        _context.PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
        ShowHint(battleCreateInfo.MapConfig.Mode);
        ShowModePanel(battleCreateInfo.MapConfig.Mode);
        UIBattleTips.Warmup(battleCreateInfo.ValidRoles);
        CtrlItemRoot.SetActive(true);
        foreach (var item in _items)
            item.InitializeContext(_context);
        if (battleCreateInfo.IsReplay)
            UIBattleReplay.CreateInstance(FrontRoot);

        BattleInput.CreateInstance();
        SetCtrlPlayer(GameStuff.HostPlayer);
        GameStuff.HostPlayerChangeCallback += SetCtrlPlayer;
    }

    public void UninitializeBattle()
    {
        MiniMap.Uninitialize();
        BattleInput.DestroyInstance();
        SetCtrlPlayer(null);
        GameStuff.HostPlayerChangeCallback -= SetCtrlPlayer;
        UIBattleReplay.DestroyInstance();
        UIPlayerStatistics.DestroyInstance();
        UIRoleChoose.DestroyInstance();
        UIRoleDesc.DestroyInstance();
        _context?.PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;
        _context = null;
    }

    /// <summary>Returns the hidden nodes, which <see cref="RevertHide"/> shows again.</summary>
    public List<SceneNode> HideAllExceptModeUI()
    {
        var hidden = SceneNode.Children.Where(node => node != ModeRoot && node.ActiveSelf).ToList();
        foreach (var node in hidden)
            node.SetActive(false);
        Enabled = false;
        return hidden;
    }

    public void RevertHide(List<SceneNode> nodes)
    {
        foreach (var node in nodes)
            node.SetActive(true);
        Enabled = true;
    }

    public void HideItemsForGuide()
    {
        SettingBtn.SceneNode.SetActive(false);
        StatisticsBtn.SceneNode.SetActive(false);
        SuccessCondNode.SceneNode.SetActive(false);
        foreach (var item in _items)
            item.HideForGuide();
    }

    [Control]
    public void OnClickSetting() => UIBattleSettings.ShowPopup();

    [Control]
    private void OpenStatistics() => UIPlayerStatistics.IsVisable = true;

    [Control]
    private void OnClickSuccessCond()
    {
        SuccessCondEffct.SetActive(false);
        UIModeDesc.Show(GameStuff.GameCreateaInfo!.MapConfig.Mode, GameStuff.HostCamp);
    }

    protected override void Initialize()
    {
        _items = [.. CtrlItemRoot.GetAllBelow<UIPlayerCtrlItem>(inactive: true)];
        SetMarkerExclusions();
        UIBattleStartCountdown.PreLoadRes(async: true);
        UIHangUpNotify.PreLoadRes(async: true);
    }

    protected override void Uninitialize() => UIBattleStartCountdown.DestroyInstance();

    protected override void OnLateUpdate()
    {
        RoleCtrlNode.SetActive(_entity is not (null or { Unit.UnitState: UnitState.DieEnd }));
        UIBattleStartCountdown.ShowIfLocked();
    }

    private void SetMarkerExclusions()
    {
        var role = GetPlayerCtrlItem<UIPlayerRoleCtrlItem>()!;
        ScrreenIndicatorCtrl.AvoidedWidgets =
        [
            .. ScrreenIndicatorCtrl.AvoidedWidgets, role.ReviveBox, role.HelpNode, Skill.ButtonArea,
            GetPlayerCtrlItem<UITalentCtrlItem>()!.RoleInfoBtn,
            GetPlayerCtrlItem<UISignalCtrlItem>()!.SceneNode, GetPlayerCtrlItem<UiExpressionCtrlItem>()!.SceneNode,
            .. GetPlayerCtrlItem<UIPlayerBuffCtrlItem>()!.Btns.Select(button => button.SceneNode),
            .. GetPlayerCtrlItem<UIPassiveSkillItem>()!.Btns.Select(button => button.SceneNode),
            GetPlayerCtrlItem<UIPlayerCrystalCtrlItem>()!.CrystalRow, GetPlayerCtrlItem<UIVoiceCtrlItem>()!.VoiceNode,
        ];
    }

    private void ShowHint(GameMode mode)
    {
        var isNew = mode is >= GameMode.Dota and <= GameMode.Moba2 && BattleHost.Setup.RoundsPlayed(mode) < BattlesWithHint;
        SuccessCondEffct.SetActive(isNew);
        if (isNew)
            Delay(() => SuccessCondEffct.SetActive(false), HintTime);
    }

    private void ShowModePanel(GameMode mode)
    {
        if (GameModeAttribute.Find<ModeUIAttribute>(mode) is not { } type)
            return;
        var panel = PrefabInstance.Create(
            type, ResourceConfigAttribute.GetResouceKey(type),
            ModeRoot, Vector3.Zero, Vector3.One, Quaternion.Identity, usePool: false);
        ModeUIObj = panel ? panel.SceneNode : null;
    }

    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        if (!BattleTips.Enabled || !BattleTips.SceneNode.Active)
            return;
        if (info.KillerPlayer is { LastValidRoleId: not 0 } killer)
            BattleTips.AddTips(killer, info.DeathPlayer, Texts.Get("BattleTips_Kill"));
        else
            BattleTips.AddTips(info.DeathPlayer, Texts.Get("BattleTips_Death"));
    }
}
