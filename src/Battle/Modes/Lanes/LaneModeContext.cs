namespace Skirmish.Battle;

/// <summary>Two camps attack each other's base along lanes with soldiers. Fighters gain experience and levels.</summary>
public abstract partial class LaneModeContext<TCfg> : BaseRaceContext<TCfg>
    where TCfg : LaneModeConfig
{
    private const int MsPerMinute = 60_000;

    /// <summary>Spawners of the neutral monsters and bosses on the map.</summary>
    public PoolObjectHandleList<Entity> WildMonsterSpawnerList { get; } = [];

    public override bool FullView => false;
    public override GameModeOption ModeOption => GameModeOption.ForbidCrystal;
    public override RoleStatatisticType RoleStatatisticType => RoleStatatisticType.LastRole;
    public override uint[] PlayerExtSkills => ModeCfg.ExtSkills;

    protected override int BaseUnitPower => ModeCfg.Ai_BaseUnitPower;

    /// <summary>When players choose their roles.</summary>
    protected abstract RoleChooseType RoleChoice { get; }

    public override GameOptions GetDefaultOption() => new()
    {
        RoleChooseType = RoleChoice,
        RoleListType = RoleListType.Owned,
        RoleList = [.. ModeCfg.RoleList.Select(role => role.OrgRoleId)],
        RoleReplaceList = [.. ModeCfg.RoleList],
        RoleVariant = ModeCfg.RoleVariant,
        FreeRoleList = [.. ModeCfg.FreeRoleList],
    };

    /// <summary>Increases with the player's level, and late in the battle.</summary>
    public override int GetPlayerReviveTimeMs(BattlePlayer player)
    {
        var role = player.RoleEntity;
        var level = role?.GetComponent<ComUpgrade>()?.Level ?? 1;
        long timeMs = ModeCfg.BaseReviveTimeMs + (level - 1) * ModeCfg.LvlReviveTimeMs;
        var lateMinutes = FrameSynchr.CurrentTimeMs / MsPerMinute - ModeCfg.ReviveTimeIncThreshMin;
        if (lateMinutes > 0)
            timeMs = timeMs * (FixedMath.One + lateMinutes * ModeCfg.ReviveTimeIncRatioPerMin) / FixedMath.One;
        return (int)(role == null ? timeMs : FixedMath.FixMul(timeMs, role.Attr.GetAttrValue(AttrType.DeathTimeRatio)));
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        UnitDeathCallback += OnUnitDeath;
        foreach (var entity in EntityMgr.EntityList)
        {
            if (entity.GetComponent<ComSpawner>() is { } spawner && ComBase.GetComMeta<ResMetaGameUnit>(spawner.NextSpawnResId) != null)
                WildMonsterSpawnerList.Add(entity);
        }
        FindLanes();
        RefreshSoldierLineInfo();
    }

    protected override void OnUninitialize() => UnitDeathCallback -= OnUnitDeath;

    protected override void UpdateGame()
    {
        if (FrameSynchr.HasTicked(FrameSynchr.CurrentTimeMs, Math.Max(ModeCfg.SoliderLineRefreshItvlMs, 1)))
            RefreshSoldierLineInfo();
        GainExpOverTime();
    }
}
