/*
 * Prepares the battle screen for lane modes and fills the minimap. Initialize hides the tips and
 * the screen indicators, sets up the minimap, and then marks what already exists: bases, towers,
 * monster spawn points, units and fighters. Fighters and soldiers that appear later are marked
 * through callbacks, which Uninitialize removes. Each icon goes through Mark, which skips a
 * missing entity or template. OnLateUpdate keeps only the clock current.
 */
namespace Skirmish.Client;

/// <summary>The panel of modes with lanes. Shows the time, and marks fighters, buildings and monsters on the minimap.</summary>
public abstract class UILaneModeInfo<T, TCfg> : UIModeInfo<T>
    where T : UILaneModeInfo<T, TCfg>
    where TCfg : LaneModeConfig
{
    public Label TxtTime;

    // Templates of the icons on the minimap.
    public string RoleIconTmpl = "UI/Battle/Minimap/Role";
    public string TowerIconTmpl = "UI/Battle/Minimap/Tower";
    public string BaseIconTmpl = "UI/Battle/Minimap/Base";
    public string WildIconTmpl = "UI/Battle/Minimap/Wild";
    public string BossIconTmpl = "UI/Battle/Minimap/Boss";
    public string Boss2IconTmpl = "UI/Battle/Minimap/Boss2";
    public string SoldierIconTmpl = "UI/Battle/Minimap/Soldier";
    public string BigSoldierIconTmpl = "UI/Battle/Minimap/BigSoldier";

    private LaneModeContext<TCfg>? _context;
    /// <summary>
    /// The second on display. It starts at -1 so that second 0 is also drawn.
    /// </summary>
    private int _shownSec = -1;

    /// <summary>The minimap layer of players' fighters. By default above all other icons.</summary>
    protected virtual int RoleLayer => 1;

    protected override void Initialize()
    {
        var screen = UIBattle.Instance;
        screen.BattleTips.SceneNode.SetActive(false);
        screen.ScrreenIndicatorCtrl.SceneNode.SetActive(false);
        // The minimap must be initialized before the first icon is added below.
        screen.MiniMap.Initialize();
        screen.MiniMap.Tips.Text = "";

        // Must be set before the marking starts, because BossTemplateOf reads the mode's
        // configuration from it.
        _context = GameStuff.GameContext as LaneModeContext<TCfg>;
        if (_context == null)
            return;

        MarkAll(_context.BaseList, BaseIconTmpl);
        MarkAll(_context.TowerList, TowerIconTmpl);
        MarkWildMonsters(_context);
        // Soldiers get their own icon and other units one only if they are bosses. For the rest
        // the template is null, and Mark does nothing.
        foreach (var unit in _context.GameUnitList)
            Mark(unit.Entity, TemplateOf(unit) ?? (IsBoss(unit.UnitFlag) ? BossTemplateOf(unit.Entity.ResID) : null));
        foreach (var player in _context.PlayerMgr.PlayerList)
        {
            // The callback covers fighters created later, and the direct call covers one that
            // already exists. A player without a fighter passes null, which Mark skips.
            player.CreateRoleEntityCallback += OnCreateRole;
            OnCreateRole(player, player.RoleEntity);
        }
        _context.UnitAddCallback += OnUnitAdd;
    }

    protected override void Uninitialize()
    {
        if (_context != null)
        {
            foreach (var player in _context.PlayerMgr.PlayerList)
                player.CreateRoleEntityCallback -= OnCreateRole;
            _context.UnitAddCallback -= OnUnitAdd;
        }
        base.Uninitialize();
    }

    protected override void OnLateUpdate()
    {
        // The clock is hidden while a locked spawn area is set.
        TxtTime.Enabled = GameStuff.LockedSpawnArea == null;
        // The cast drops the fraction, so 65.2 and 65.9 both give 65, and the text is rebuilt only
        // when the whole second changes.
        var sec = (int)GameStuff.CurretnTimeSec;
        if (sec == _shownSec)
            return;

        _shownSec = sec;
        TxtTime.Text = Util.ToClock(sec);
    }

    protected void MarkAll(PoolObjectHandleList<Entity> entities, string template)
    {
        for (var i = 0; i < entities.Count; i++)
            Mark(entities[i], template);
    }

    /// <summary>
    /// Accepts null for both the entity and the template, so callers can pass on lookups that found
    /// nothing.
    /// </summary>
    private static void Mark(Entity? entity, string? template, int layer = 0)
    {
        if (entity != null && template != null)
            UIBattle.Instance.MiniMap.AddEntityIcon(template, entity, layer);
    }

    private static bool IsBoss(UnitTypeFlag flag) => (flag & UnitTypeFlag.BossMonster) != 0;

    /// <summary>Marks the spawn points of wild monsters. The icon depends on the monster that spawns next.</summary>
    private void MarkWildMonsters(LaneModeContext<TCfg> context)
    {
        for (var i = 0; i < context.WildMonsterSpawnerList.Count; i++)
        {
            // Skips list entries whose entity is gone or has no spawner.
            if (context.WildMonsterSpawnerList[i] is not { } spawnPoint || spawnPoint.GetComponent<ComSpawner>() is not { } spawner)
                continue;

            // Looks at the data of the coming monster, since the monster itself need not exist
            // yet. Without such data, the plain wild icon is used. The icon is chosen once, when
            // the panel starts.
            var next = ComBase.GetComMeta<ResMetaGameUnit>(spawner.NextSpawnResId);
            Mark(spawnPoint, next != null && IsBoss(next.UnitFlag) ? BossTemplateOf(spawner.NextSpawnResId) : WildIconTmpl);
        }
    }

    /// <summary>
    /// Compares resource ids: the one configured as the second boss gets its own icon, and any
    /// other boss shares the common one.
    /// </summary>
    private string BossTemplateOf(uint resId) => resId == _context!.ModeCfg.Boss2ResId ? Boss2IconTmpl : BossIconTmpl;

    /// <summary>Returns null if the unit is not a soldier.</summary>
    private string? TemplateOf(ComGameUnit unit) =>
        (unit.UnitFlag & UnitTypeFlag.SoldierMonster) == 0 ? null
        : (unit.UnitFlag & UnitTypeFlag.SummonMonster) != 0 ? BigSoldierIconTmpl
        : SoldierIconTmpl;

    /// <summary>
    /// Marks soldiers. For any other unit, bosses included, TemplateOf gives null and no icon is
    /// added.
    /// </summary>
    private void OnUnitAdd(ComGameUnit unit) => Mark(unit.Entity, TemplateOf(unit));

    private void OnCreateRole(BattlePlayer player, Entity? role) => Mark(role, RoleIconTmpl, RoleLayer);
}
