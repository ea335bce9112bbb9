namespace Skirmish.Client;

/// <content>
/// Shows on the minimap the safe square, the next one, the area outside, supply boxes and the followed player. The time until the
/// square shrinks is displayed below.
/// </content>
public sealed partial class UISurvivalModeInfo
{
    // Rendered frames between two updates of the map.
    private const int MapUpdateInterval = 10;
    private const float BlinkTime = 0.4f;
    private const int Shrinking = -1;

    /// <summary>The colour of the area outside the safe square.</summary>
    public Color ColorDamage = Theme.Bad;

    // Templates of the icons on the minimap.
    public string RoleIconTmpl = "";
    public string GhostIconTmpl = "";
    public string SupplyBoxTmpl = "";

    /// <summary>The areas to the left, to the right, below and above the safe square.</summary>
    private readonly MiniMapItem[] _damageArea = new MiniMapItem[4];
    private MiniMapItem _destArea;
    private MiniMapItem _curArea;

    private BattlePlayer? _followed;

    /// <summary>
    /// The displayed seconds until the square shrinks, or <see cref="Shrinking"/>. Null if it does not shrink any more.
    /// </summary>
    private int? _tipsSec;

    private UIMiniMap _miniMap;

    private void InitializeMap(SurvivalModeContext battle)
    {
        _miniMap = UIBattle.Instance.MiniMap;
        _miniMap.Initialize();
        for (var i = 0; i < _damageArea.Length; i++)
            _damageArea[i] = _miniMap.AddItem(ColorDamage, MiniMapItemShape.Rect);
        _curArea = _miniMap.AddItem(ColorDamage with { a = 1 }, MiniMapItemShape.WireRect);
        _destArea = _miniMap.AddItem(Color.White, MiniMapItemShape.WireRect);
        RefreshAreas(battle);

        battle.SupplyEntitySpawnCallback += OnAddSupplyBoxEntity;
        GameStuff.LockPlayerChangeCallback += OnLockPlayerChange;
        Follow(GameStuff.LockPlayer);
    }

    private void UninitializeMap(SurvivalModeContext battle)
    {
        Follow(null);
        battle.SupplyEntitySpawnCallback -= OnAddSupplyBoxEntity;
        GameStuff.LockPlayerChangeCallback -= OnLockPlayerChange;
    }

    private void RefreshMap(SurvivalModeContext battle)
    {
        if (battle.FrameSynchr.CurrentTimeMs >= battle.ModeCfg.ReduceShowDelayMs)
            RefreshAreas(battle);
        ShowTimeLeft(battle);
    }

    private void RefreshAreas(SurvivalModeContext battle)
    {
        var (center, radius) = (battle.CurCenter.ToVector2(), FixedMath.FixToFloat(battle.CurRadius));
        var (min, max, size) = (center - new Vector2(radius), center + new Vector2(radius), battle.Map.Size.ToVector2());
        SetCorners(_curArea, min, max);
        SetCorners(_damageArea[0], Vector2.Zero, new(min.X, size.Y));
        SetCorners(_damageArea[1], new(max.X, 0), size);
        SetCorners(_damageArea[2], new(min.X, 0), new(max.X, min.Y));
        SetCorners(_damageArea[3], new(min.X, max.Y), new(max.X, size.Y));

        var nextCenter = battle.DestCenter.ToVector2();
        var nextRadius = FixedMath.FixToFloat(battle.DestRadius);
        SetCorners(_destArea, nextCenter - new Vector2(nextRadius), nextCenter + new Vector2(nextRadius));
    }

    private static void SetCorners(MiniMapItem item, Vector2 min, Vector2 max)
    {
        item.SetPos((min + max) / 2);
        item.SetSize(max - min);
    }

    private void ShowTimeLeft(SurvivalModeContext battle)
    {
        var leftMs = battle.ReduceStartLeftTimeMs;
        int? sec = battle.CurReduceCfg == null ? null : leftMs > 0 ? leftMs / 1000 : Shrinking;
        if (sec != _tipsSec)
            _miniMap.Tips.Text = Describe(sec);

        _tipsSec = sec;
        var isDefaultColor = leftMs >= WarningMs || (leftMs > 0 && Clock.RealTime % BlinkTime > BlinkTime / 2);
        _miniMap.Tips.Color = isDefaultColor ? Color.White : Theme.Bad;
    }

    private static string Describe(int? sec) => sec switch
    {
        null => "",
        Shrinking => Texts.Get("BattleEvent_13_2"),
        { } seconds => Texts.Get("BattleEvent_13_3", seconds / 60, seconds % 60),
    };

    // Keep the marker of the last followed player while the camera moves freely.
    private void OnLockPlayerChange(BattlePlayer? player)
    {
        if (player != null)
            Follow(player);
    }

    private void Follow(BattlePlayer? player)
    {
        if (player == _followed)
            return;

        if (_followed != null)
        {
            _followed.CreateRoleEntityCallback -= OnCreateRoleEntity;
            _followed.CreateTmpEntityCallback -= OnCreateTmpEntity;
            Unmark(_followed.RoleEntity);
            Unmark(_followed.TmpCtrlEntity);
        }

        _followed = player;
        if (player == null)
            return;

        OnCreateRoleEntity(player, player.RoleEntity);
        OnCreateTmpEntity(player, player.TmpCtrlEntity);
        player.CreateRoleEntityCallback += OnCreateRoleEntity;
        player.CreateTmpEntityCallback += OnCreateTmpEntity;
    }

    private void OnCreateRoleEntity(BattlePlayer player, Entity? role) => Mark(role, RoleIconTmpl);

    private void OnCreateTmpEntity(BattlePlayer player, Entity? ghost) => Mark(ghost, GhostIconTmpl);

    private void OnAddSupplyBoxEntity(Entity box) => Mark(box, SupplyBoxTmpl);

    private void Mark(Entity? entity, string template)
    {
        if (entity != null)
            _miniMap.AddEntityIcon(template, entity);
    }

    private void Unmark(Entity? entity)
    {
        if (entity != null)
            _miniMap.RemoveEntityIcon(entity);
    }
}
