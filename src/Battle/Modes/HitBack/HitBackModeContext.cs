/*
 * Runs a battle on a shrinking map. OnInitialize hands out the extra lives and removes the first
 * rings of cells, and UpdateGame derives from the elapsed time how many rings must be gone by now.
 * RemoveLayers catches up to that number and advances _curDamageLayer, which the choice of revival
 * cells reads too. Each death that ends in ProcessPlayerUnitDieEnd spends an extra life while the
 * camp has one, and the battle can end early once a camp has no lives left.
 */
namespace Skirmish.Battle;

/// <summary>The arena disappears from its edges inwards, and each camp has a limited number of lives.</summary>
[GameMode(GameMode.HitBack)]
public class HitBackModeContext : GameContext<HitBackModeConfig>
{
    private const uint Role = 101;
    private const uint RoleEntity = 105033;

    // Players do not revive within this many cells of the edge.
    private const int ReviveMargin = 2;

    private readonly int[] _extraLifeCnt = new int[2];
    /// <summary>
    /// One instance serves all cells: RemoveGrid overwrites its resource and position before each
    /// creation.
    /// </summary>
    private readonly EntityCreateInfo _createInfo = new();

    /// <summary>The number of outer rings of cells that were removed.</summary>
    private int _curDamageLayer;

    public override GameOptions GetDefaultOption() => new()
    {
        RoleChooseType = RoleChooseType.RandomOnStart,
        RoleListType = RoleListType.All,
        RoleList = [Role],
        RoleReplaceList = [new() { OrgRoleId = Role, DestRoleId = RoleEntity }],
        ExtraBuffList = [ModeCfg.PlayerBuffId],
    };

    /// <summary>The extra lives, plus all players who are alive or waiting to revive.</summary>
    public int GetCampLifeCnt(uint camp)
    {
        // The camp must be 1 or 2, as it is the index plus one. A camp without a team has just its
        // extra lives.
        var count = _extraLifeCnt[camp - 1];
        foreach (var player in PlayerMgr.GetTeam(camp)?.PlayerList ?? [])
        {
            if (player.RoleEntity is { Unit.IsAlive: true } || GetPlayerReviveTimeMs(player.ID) > 0)
                count++;
        }
        return count;
    }

    public override uint GetWinCamp() => GameCommon.GetLeader(GetCampLifeCnt(1), GetCampLifeCnt(2));

    public override Vector2d GeneratePlayerRevivePos(BattlePlayer player) => Map.GetRandomPosOnGroundStable(CheckGridCanRevive);

    public override bool ProcessPlayerUnitDieEnd(ComPlayerUnit? unit)
    {
        if (unit?.Entity.OwnerPlayer is not { CampId: 1 or 2 } player || _extraLifeCnt[player.CampId - 1] < 1)
            return false;

        // The life is spent as the player joins the revival queue and counts as waiting, so a
        // death costs the camp one in total. With 10 extra lives and 3 living players, the count
        // goes from 13 to 12, and stays there after the revival. Without extra lives, the player
        // is not queued.
        _extraLifeCnt[player.CampId - 1]--;
        AddToRevivePlayer(player, GetPlayerReviveTimeMs(player));
        return false;
    }

    public override void Warmup(GameCreateInfo info)
    {
        base.Warmup(info);
        Warmupper.WarmupEntities(ModeCfg.SpreadEntResId, CountRemovedCells(info.MapConfig));
    }

    protected override void OnInitialize()
    {
        _extraLifeCnt[0] = _extraLifeCnt[1] = ModeCfg.ExtraLifeCnt;
        RemoveLayers(ModeCfg.InitLayerCnt);
    }

    protected override void UpdateGame()
    {
        // Adding one interval makes the first step fall exactly on the delay: with 20,000 and
        // 10,000 ms, 20 s gives 1 and 30 s gives 2. Before that the result is zero or negative,
        // which RemoveLayers ignores because those rings are already gone. The lower bound of 1
        // prevents a division by zero.
        var steps = (FrameSynchr.CurrentTimeMs + ModeCfg.SpreadItvlMs - ModeCfg.SpreadDelayMs) / Math.Max(ModeCfg.SpreadItvlMs, 1);
        RemoveLayers((int)Math.Min(ModeCfg.InitLayerCnt + steps, GetMaxLayers(Map.Width, Map.Height)));
    }

    protected override bool CheckFinish() => base.CheckFinish() || GetCampLifeCnt(1) <= 0 || GetCampLifeCnt(2) <= 0;

    protected override void FillResultDataEx(GameResultData result)
    {
        result.CampValues[0] = (uint)GetCampLifeCnt(1);
        result.CampValues[1] = (uint)GetCampLifeCnt(2);
    }

    /// <summary>
    /// For a map of 30 by 20 cells and a minimum width of 6, this gives 7 rings and leaves 16 by 6
    /// cells.
    /// </summary>
    private int GetMaxLayers(int width, int height) => (Math.Min(width, height) - ModeCfg.MinLeftLayerWidth) / 2;

    private int CountRemovedCells(MapConfig map)
    {
        // Total cells minus the remaining rectangle: 7 rings on 30 by 20 cells give 600 - 16 * 6 =
        // 504. The initial rings count even if they exceed the maximum, since OnInitialize does
        // not cap them.
        var edges = 2 * Math.Max(GetMaxLayers(map.Width, map.Height), ModeCfg.InitLayerCnt);
        return map.Width * map.Height - Math.Max(map.Width - edges, 0) * Math.Max(map.Height - edges, 0);
    }

    private void RemoveLayers(int layers)
    {
        if (_curDamageLayer >= layers)
            return;

        for (; _curDamageLayer < layers; _curDamageLayer++)
            RemoveRing(_curDamageLayer);
        // Done once after all rings, not for each cell.
        Map.RebuildColliders();
    }

    private void RemoveRing(int layer)
    {
        var (right, top) = (Map.Width - layer - 1, Map.Height - layer - 1);
        // Past the middle of the map there is no ring left, for example layer 5 at a width of 10.
        if (layer > right || layer > top)
            return;

        for (var x = layer; x <= right; x++)
        {
            RemoveGrid(x, layer);
            RemoveGrid(x, top);
        }
        // The rows above already include the corners, so the columns skip them.
        for (var y = layer + 1; y < top; y++)
        {
            RemoveGrid(layer, y);
            RemoveGrid(right, y);
        }
    }

    private void RemoveGrid(int x, int y)
    {
        if (Map.GetGrid(x, y).Terrain is { } terrain)
            Map.RemoveTerrain(terrain);
        (_createInfo.ResId, _createInfo.Pos) = (ModeCfg.SpreadEntResId, new IntVec2(x, y).Center);
        EntityMgr.CreateEntity(_createInfo);
    }

    // Keeps the margin to the edge as long as the remaining area is large enough.
    private bool CheckGridCanRevive(int x, int y)
    {
        var (edge, width, height) = (_curDamageLayer, Map.Width, Map.Height);
        // If the rings cover the whole map, every cell is accepted, as otherwise none could match.
        if (2 * edge >= width || 2 * edge >= height)
            return true;

        if (2 * (edge + ReviveMargin) < width && 2 * (edge + ReviveMargin) < height)
            edge += ReviveMargin;
        return x >= edge && x < width - edge && y >= edge && y < height - edge;
    }
}
