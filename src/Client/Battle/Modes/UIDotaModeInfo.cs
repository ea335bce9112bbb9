namespace Skirmish.Client;

/// <summary>The health of both bases, and messages about captured towers.</summary>
[ModeUI]
[GameMode(GameMode.Dota)]
[ResourceConfig("UI/Battle/Mode/UIDotaModeInfo")]
public sealed class UIDotaModeInfo : UICampHealthInfo<UIDotaModeInfo, IBaseInfoMonitor>
{
    private const float KeyTimeTipTime = 3.5f;

    private readonly List<Entity> _towers = [];
    private DotaModeContext? _context;

    protected override ComGameUnit? GetUnit(IBaseInfoMonitor mode, uint camp) => mode.GetCampBaseEntity(camp)?.Unit;

    protected override string Describe(long health, long maxHealth) => $"{health}";

    protected override void Initialize()
    {
        base.Initialize();

        // This mode has its own message for the last minute: the bases start to move.
        if (UITimeCounter.HasInstance)
            UITimeCounter.Instance.OneMiniuteEvtTips = null;

        _context = GameStuff.GameContext as DotaModeContext;
        if (_context == null)
            return;

        _context.KeyTimeCallback += OnKeyTime;
        foreach (var tower in _context.EntityMgr.QueryEntityByResId(_context.ModeCfg.TowerResId))
        {
            tower.CampChangeCallback += OnTowerCampChange;
            _towers.Add(tower);
        }
    }

    protected override void Uninitialize()
    {
        _context?.KeyTimeCallback -= OnKeyTime;
        foreach (var tower in _towers)
            tower.CampChangeCallback -= OnTowerCampChange;
        base.Uninitialize();
    }

    private static void OnKeyTime()
    {
        SpeedUpMusic();
        UIBattleFlyTips.Show(Texts.Get("BattleEvent_1_1"), 0, KeyTimeTipTime);
    }

    private static void OnTowerCampChange(Entity tower, uint campId) => UIBattle.Instance.BattleTips.AddTips(
        campId, Texts.Get(campId == GameStuff.HostCamp ? "BattleEvent_1_2_1" : "BattleEvent_1_2_2"));
}
