/*
 * Handles a batch in two steps, both called from UpdateGame. PrepareNextBatch advances the index,
 * chooses kinds and positions, and queues the monsters with a visible mark. CreateBatchMonsters
 * later turns the queue into entities, strengthens them and adds up the normal kill time and score
 * that the time bonus is based on. The random draws depend on each other's order, so adding,
 * moving or skipping one changes the draws after it.
 */
namespace Skirmish.Battle;

/// <content>Chooses, places and strengthens the monsters of each batch. All clients must draw the same random numbers.</content>
public partial class DefenseModeContext
{
    /// <summary>The kinds of monsters in the current batch. The next batch prefers others.</summary>
    private readonly List<uint> _spawnedEntIds = [];

    /// <summary>The index of the last monster of each kind in the batch.</summary>
    private readonly List<int> _spawnedEntCnts = [];
    /// <summary>
    /// Scratch list of the kinds that ChooseKinds can still draw.
    /// </summary>
    private readonly List<uint> _tmpEntIds = [];
    /// <summary>
    /// Shuffled layout indices, one for each monster. Only batches with FixedPos fill and read it.
    /// </summary>
    private readonly List<int> _spawnEntPos = [];

    /// <summary>Monsters that were announced, but not created yet.</summary>
    private readonly List<(uint ResId, Vector2d Pos)> _toCreateEntiList = [];
    /// <summary>
    /// Cleared only when the batch is over, so its count includes killed monsters. Entries that
    /// have become null no longer count as left.
    /// </summary>
    private readonly PoolObjectHandleList<Entity> _batchEntities = [];
    private EntityIdWeight[] _batchDropList = [];
    private int _curBatchIdx = -1;
    private int _batchStartTimeMs;
    private int _batchMonsterNormalKillTimeMs;
    private long _batchTotalMonsterScore;
    private bool _isBossBatch;

    private void PrepareNextBatch()
    {
        _isBossBatch = false;
        _curBatchIdx++;
        _batchMonsterNormalKillTimeMs = 0;
        _batchTotalMonsterScore = 0;

        var batch = GetBatch(_curBatchIdx);
        // An empty list keeps the drops of an earlier batch in force.
        if (batch.DropList.Length > 0)
            _batchDropList = batch.DropList;

        var kinds = ChooseKinds(batch);
        if (kinds > 0)
            Announce(batch, kinds);

        var timeMs = ModeCfg.SpawnDelayMs;
        // Must come after Announce, which finds out whether the batch contains a boss.
        BattleHost.View.Text(TextKind.FlyTips, _isBossBatch ? "BattleEvent_14_2" : "BattleEvent_14_1", null, timeMs - 1000);
    }

    /// <summary>After the last batch, the last few batches are repeated.</summary>
    private BatchInfo GetBatch(int index)
    {
        var list = ModeCfg.BatchList;
        if (index < list.Length)
            return list[index];

        // The lower limit keeps the modulo below from dividing by zero, the upper one keeps the
        // start inside the list. The list must not be empty, which UpdateGame checks first.
        var loop = Math.Clamp(ModeCfg.LoopBatchCnt, 1, list.Length);
        // With 8 batches and a loop of 5, index 8 gives 8 - 5 + 0 = 3, index 12 gives 7 and index
        // 13 gives 3 again.
        return list[list.Length - loop + (index - list.Length) % loop];
    }

    private int ChooseKinds(BatchInfo batch)
    {
        _tmpEntIds.Clear();
        foreach (var id in batch.EntIds)
        {
            if (!_spawnedEntIds.Contains(id))
                _tmpEntIds.Add(id);
        }
        // If too few kinds are new, all kinds of the batch become candidates again, including
        // those of the previous batch.
        if (_tmpEntIds.Count < batch.TypeCnt)
        {
            _tmpEntIds.Clear();
            _tmpEntIds.AddRange(batch.EntIds);
        }

        _spawnedEntIds.Clear();
        // The limit by Count ensures that there are never more kinds than monsters.
        var kinds = Math.Min(Math.Min(_tmpEntIds.Count, batch.TypeCnt), batch.Count);
        for (var i = 0; i < kinds; i++)
        {
            var chosen = Random.NextInt(_tmpEntIds.Count);
            _spawnedEntIds.Add(_tmpEntIds[chosen]);
            // The last candidate fills the gap, so the drawn entry cannot be drawn again and no
            // other entries have to move.
            _tmpEntIds[chosen] = _tmpEntIds[^1];
            _tmpEntIds.RemoveAt(_tmpEntIds.Count - 1);
        }
        return kinds;
    }

    private void Announce(BatchInfo batch, int kinds)
    {
        // Divides the monsters into one section for each kind.
        _spawnedEntCnts.Clear();
        for (var i = 1; i < kinds; i++)
            _spawnedEntCnts.Add(0);
        Random.NextList(batch.Count - 1, kinds - 1, _spawnedEntCnts);
        // The last section always ends at the last monster. For 6 monsters of 2 kinds, the entries
        // 2 and 5 give monsters 0 to 2 the first kind and 3 to 5 the second.
        _spawnedEntCnts.Add(batch.Count - 1);

        var (columns, rows) = batch.FixedPos ? CalculateLayout(batch.Count) : default;
        var monster = 0;
        for (var kind = 0; kind < kinds; kind++)
        {
            var id = _spawnedEntIds[kind];
            if (ComBase.GetComMeta<ResMetaGameUnit>(id) is { } unit && (unit.UnitFlag & UnitTypeFlag.BossMonster) != 0)
                _isBossBatch = true;

            for (; monster <= _spawnedEntCnts[kind]; monster++)
            {
                var pos = batch.FixedPos ? GetFixedPos(_spawnEntPos[monster], batch.Count, columns, rows) : GetRandomGridPos();
                _toCreateEntiList.Add((id, pos));
                ShowMark(id, pos);
            }
        }
    }

    private void ShowMark(uint id, Vector2d pos) =>
        BattleHost.View.Effect(new EffectCall(ModeCfg.SpawnEffectRes, 0, ModeCfg.SpawnDelayMs / 1000f)
        {
            Pos = pos,
            Scale = ComTransform2D.GetEntityScale(id) is > 0 and var scale ? scale : FixedMath.One,
            Clip = true,
        });

    /// <summary>Calculates how many columns and rows spread the monsters evenly over the map, and shuffles their positions.</summary>
    private (int Columns, int Rows) CalculateLayout(int count)
    {
        // Columns and rows follow the proportions of the map. Both are rounded up, so there can be
        // more cells than needed.
        var columns = CeilSqrt((long)count * Map.Width * FixedMath.One / Map.Height);
        var rows = CeilSqrt((long)count * Map.Height * FixedMath.One / Map.Width);
        while (columns * rows < count)
        {
            if (columns >= rows)
                rows++;
            else
                columns++;
        }
        // Removes spare columns, then spare rows. For 10 monsters on a map of 20 by 10, the roots
        // give 5 columns and 3 rows, which shrink to 4 columns and 3 rows.
        columns = (count + rows - 1) / rows;
        rows = (count + columns - 1) / columns;

        _spawnEntPos.Clear();
        for (var i = 0; i < count; i++)
            _spawnEntPos.Add(i);
        for (var i = 0; i < count; i++)
        {
            var swapIndex = Random.NextInt(count);
            (_spawnEntPos[i], _spawnEntPos[swapIndex]) = (_spawnEntPos[swapIndex], _spawnEntPos[i]);
        }
        return (columns, rows);
    }

    // The monsters in the last row are spread over the whole width.
    private Vector2d GetFixedPos(int index, int count, int columns, int rows)
    {
        var (row, column) = (index / columns, index % columns);
        // In a layout of 10 monsters with 4 columns and 3 rows, the last row holds 10 - 4 * 2 = 2
        // monsters. On a map 20 wide, each gets a width of 10 instead of 5.
        var width = Map.Width / (row == rows - 1 ? count - columns * (rows - 1) : columns);
        var height = Map.Height / rows;
        // The centre of a cell is at column + 1/2. Doubling first and halving as a vector keeps
        // that half out of the integer arithmetic.
        return new Vector2d(new IntVec2((2 * column + 1) * width, (2 * row + 1) * height)) / 2;
    }

    /// <summary>
    /// Adding One - 1 before the division rounds any fraction up to the next whole number.
    /// </summary>
    private static int CeilSqrt(long number) => (int)((FixedMath.FixSqrt(number) + FixedMath.One - 1) / FixedMath.One);

    private void CreateBatchMonsters()
    {
        foreach (var (id, pos) in _toCreateEntiList)
        {
            // A monster that could not be created is left out, so the batch does not wait for it.
            if (EntityMgr.CreateEntity(new() { ResId = id, CampId = MonsterCamp, Pos = pos }) is { } monster)
                AddMonster(monster);
        }
        _toCreateEntiList.Clear();
    }

    private void AddMonster(Entity monster)
    {
        // Score and drops for a kill come from this callback, not from UpdateGame.
        monster.DestroyCallback += OnMonsterDestroy;
        _batchEntities.Add(monster);
        GrowAttr(monster, AttrType.MaxHp, ModeCfg.BatchMonsterHpGrow);
        GrowAttr(monster, AttrType.AttackPointRatio, ModeCfg.BatchMonsterDamageGrow);

        long timeMs = IsBoss(monster) ? ModeCfg.BossKillTimeMs : ModeCfg.MonsterKillTimeMs;
        // The allowed time grows linearly: if BatchTimeGrow is a tenth of One, a monster at batch
        // index 5 adds 1.5 times its base time.
        _batchMonsterNormalKillTimeMs += (int)(timeMs * (FixedMath.One + _curBatchIdx * ModeCfg.BatchTimeGrow) / FixedMath.One);
        _batchTotalMonsterScore += ModeCfg.MonsterScore;
    }

    private void GrowAttr(Entity monster, AttrType attr, long growth)
    {
        if (growth > 0)
            monster.Attr.ChangeAttr(attr, AttrParam.AddRatio1, _curBatchIdx * growth, monster, false);
    }
}
