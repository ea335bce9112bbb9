namespace Skirmish.Battle;

/// <summary>
/// Collects the graphics and sounds that a battle will need, by following the references between its records. Each record is visited once
/// per skin. The class of a record knows its references, so an instance that does not belong to a battle is asked for them.
/// </summary>
public static partial class Warmupper
{
    private const int MaxPlayersInFullMode = 10;
    private const int EffectCopies = 8;

    private static readonly HashSet<(Type Record, SkinnedWarmupId Id)> Seen = [];
    private static readonly Dictionary<Type, object?> Templates = [];

    /// <summary>False in battles with many players, where not everything can be loaded in advance.</summary>
    public static bool FullMode { get; private set; } = true;

    public static void BeginWarmup() => EndWarmup();

    public static void EndWarmup()
    {
        Seen.Clear();
        Templates.Clear();
    }

    /// <summary>Loads everything immediately. For callers that show no progress.</summary>
    public static void WarmupAtOnce(GameContext ctx, GameCreateInfo info)
    {
        BeginWarmup();
        foreach (var _ in DoWarmup(ctx, info))
        {
        }

        ctx.Warmup(info);
        EndWarmup();
    }

    /// <summary>Loads everything for the battle. Yields the progress from 0 to 1.</summary>
    public static IEnumerable<float> DoWarmup(GameContext ctx, GameCreateInfo info)
    {
        FullMode = info.PlayerDatas.Count <= MaxPlayersInFullMode;
        ReserveEntities(SpareEntities);
        ReserveEffects();
        GameConfig.Warmup();
        yield return 0.1f;

        foreach (var progress in WarmupMap(info))
            yield return 0.1f + 0.2f * progress;
        foreach (var progress in WarmupPlayer(info))
            yield return 0.3f + 0.1f * progress;
        foreach (var progress in WarmupRole(ctx, info))
            yield return 0.4f + 0.5f * progress;
        yield return 1;
    }

    public static IEnumerable<float> WarmupMap(GameCreateInfo info)
    {
        var map = info.MapConfig;
        foreach (var id in map.TerrainCfgs.Select(terrain => terrain.Id).Distinct())
        {
            WarmupTerrain(id);
            yield return 0;
        }
        foreach (var id in map.GridCfgs.Select(cell => cell.SId).Distinct())
            WarmupEffects(0, ResMetaManager<SurfaceDefine>.Instance.GetRes(id)?.FootEffect);

        var entities = WarmupSpawns(map.RandomSpawns, static spawn => (spawn.ResId, spawn.DynMetas), 0, 0.25f)
            .Concat(WarmupSpawns(map.FixedSpawns, static spawn => (spawn.ResId, spawn.DynMetas), 0.25f, 0.25f))
            .Concat(WarmupSpawns(map.FixedEntities, static entity => (entity.ResId, entity.DynMetas), 0.5f, 0.25f))
            .Concat(WarmupSpawns(map.RandomEntities, static entity => (entity.ResId, null), 0.75f, 0.25f));
        foreach (var progress in entities)
            yield return progress;
    }

    public static IEnumerable<float> WarmupPlayer(GameCreateInfo info)
    {
        for (var i = 0; i < info.PlayerDatas.Count; i++)
        {
            WarmupPlayer(info.PlayerDatas[i]);
            yield return (float)i / info.PlayerDatas.Count;
        }
    }

    /// <summary>Loads each role without a skin, because players may change to it, and the roles of the players with their skins.</summary>
    public static IEnumerable<float> WarmupRole(GameContext ctx, GameCreateInfo info)
    {
        var options = info.MapConfig.ModifyOption ? info.MapConfig.Option : ctx.GetDefaultOption();
        foreach (var buff in options.ExtraBuffList)
            WarmupBuff(buff, 0);

        var allowed = info.ValidRoles.Where(IsAllowed).Union(options.FreeRoleList).ToList();
        for (var i = 0; i < allowed.Count; i++)
        {
            WarmupRole(options, allowed[i], 0);
            yield return 0.5f * i / allowed.Count;
        }

        for (var i = 0; i < info.PlayerDatas.Count; i++)
        {
            foreach (var role in info.PlayerDatas[i].ValidRoles.Where(role => IsAllowed(role.Id)))
            {
                WarmupRole(options, role.Id, role.SkinId);
                yield return 0.5f + 0.5f * i / info.PlayerDatas.Count;
            }
        }

        bool IsAllowed(uint role) =>
            options.RoleList.Count == 0 || options.RoleList.Contains(role) || options.FreeRoleList.Contains(role);
    }

    private static void WarmupTerrain(uint id)
    {
        if (ResMetaManager<TerrainDefine>.Instance.GetRes(id) is not { Visable: true } terrain)
            return;

        WarmupArtRes(terrain.Res, 0, 1);
        WarmupBuff(terrain.BuffId, 0);
    }

    private static IEnumerable<float> WarmupSpawns<T>(
        T[] entries, Func<T, (uint ResId, EntityDynMeta? Data)> read, float from, float span)
    {
        for (var i = 0; i < entries.Length; i++)
        {
            var (resId, data) = read(entries[i]);
            WarmupEntity(resId, 0);
            WarmupEntityDynData(data);
            yield return from + span * i / entries.Length;
        }
    }
}
