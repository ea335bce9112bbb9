namespace Skirmish.Battle;

/// <content>Skill items are placed at the start. Supplies and other entities come in batches, and appear one at a time.</content>
public partial class SurvivalModeContext
{
    private const int SpawnItvlMs = 300;
    private const long ItemMargin = FixedMath.One / 4;

    public Action? SupplySpawnCallback;
    public Action<Entity>? SupplyEntitySpawnCallback;

    public readonly PoolObjectHandleList<Entity> SupplyBoxList = [];

    private readonly Queue<SpawnItem> _spawnList = [];
    private int _curSupplyBatchIdx;
    private int _curOtherEntBatchIdx;
    private int _lastSpawnTimeMs;

    private readonly record struct SpawnItem(uint EntityId, bool IsSupplyBox);

    private void PlaceSkillItems()
    {
        var kinds = _modeMapCfg.GenItemDensities;
        var cells = new List<int>[kinds.Length + 1];
        for (var i = 0; i < cells.Length; i++)
            cells[i] = [];

        for (var i = 0; i < Map.Grids.Length; i++)
        {
            var grid = Map.Grids[i];
            var kind = grid.Terrain is { } terrain
                ? Array.FindIndex(kinds, kind => kind.Tt == terrain.Def.Type && kind.BuffId == terrain.Def.BuffId)
                : -1;
            if (kind >= 0)
                cells[kind].Add(i);
            else if (grid.HasGround)
                cells[^1].Add(i);
        }

        for (var i = 0; i < kinds.Length; i++)
            GenSkillItems(cells[i], kinds[i].Density);
        GenSkillItems(cells[^1], _modeMapCfg.GroundGenDensity);
    }

    private void GenSkillItems(List<int> cells, long density)
    {
        var count = (int)Math.Clamp(density * cells.Count / FixedMath.One, 0, cells.Count);
        var indices = new int[count];
        Random.NextArray(cells.Count, count, indices);
        foreach (var index in indices)
        {
            var (x, y) = (cells[index] % Map.Width, cells[index] / Map.Width);
            var pos = new Vector2d(
                x * FixedMath.One + Random.NextLong(FixedMath.One), y * FixedMath.One + Random.NextLong(FixedMath.One));
            EntityMgr.CreateEntity(new()
            {
                ResId = ModeCfg.SkillItemResId,
                Pos = Map.FindNearestPos(pos, Map.HasGround, ItemMargin),
            });
        }
    }

    private void UpdateSpawns()
    {
        if (IsDue(_modeMapCfg.Supplies, _curSupplyBatchIdx))
        {
            SupplyBoxList.Trim();
            Enqueue(_modeMapCfg.Supplies[_curSupplyBatchIdx++], true);
            SupplySpawnCallback.Raise();
        }
        if (IsDue(_modeMapCfg.OtherSpawns, _curOtherEntBatchIdx))
            Enqueue(_modeMapCfg.OtherSpawns[_curOtherEntBatchIdx++], false);

        if (Now - _lastSpawnTimeMs >= SpawnItvlMs && _spawnList.TryDequeue(out var item))
            Spawn(item);
    }

    private bool IsDue(SupplySpawnBatchInfo[] batches, int index) => index < batches.Length && Now >= batches[index].TimeMs;

    private void Enqueue(SupplySpawnBatchInfo batch, bool isSupplyBox)
    {
        foreach (var entity in batch.Ents)
        {
            for (var i = 0; i < entity.Cnt; i++)
                _spawnList.Enqueue(new(entity.EntId, isSupplyBox));
        }
    }

    private void Spawn(SpawnItem item)
    {
        _lastSpawnTimeMs = Now;
        var pos = Map.GetRandomPosOnNormalGroundStable(CheckInSafeArea);
        if (EntityMgr.CreateEntity(new() { ResId = item.EntityId, Pos = pos }) is not { } entity || !item.IsSupplyBox)
            return;

        SupplyBoxList.Add(entity);
        SupplyEntitySpawnCallback.Raise(entity);
    }
}
