/*
 * Drives the batch cycle from UpdateGame: wait for the start time, announce a batch, create it
 * after the spawn delay, wait until no monster is left, then pay the time bonus and set the next
 * start time. The state of this cycle is _batchStartTimeMs together with the queue of announced
 * monsters and the list of created ones. When both lists are empty, the next batch is due.
 */
namespace Skirmish.Battle;

/// <summary>
/// All players fight together against batches of monsters that become stronger. The battle ends when no player is left alive.
/// </summary>
[GameMode(GameMode.Defense)]
public partial class DefenseModeContext : GameContext<DefenseModeConfig>
{
    private const uint MonsterCamp = 2;

    /// <summary>The indices of the cells with ground.</summary>
    private readonly List<int> _validGrids = [];

    public override uint PlayerReviveBuffId => 0;
    public override uint GraveId => 0;
    public override uint GhostId => ModeCfg.DyingPlayerResId;
    public override bool CanChooseSameRole => true;
    public override GameModeOption ModeOption => GameModeOption.CollectSkill | GameModeOption.ChangeRoleKeepState;

    /// <summary>The number of batches that have started.</summary>
    public int SpawnedBatchCnt => _curBatchIdx + 1;
    /// <summary>
    /// Counts from the scheduled start of the batch, so it includes the spawn delay.
    /// </summary>
    public int CurBatchLastTimeMs => _curBatchIdx < 0 ? 0 : (int)FrameSynchr.CurrentTimeMs - _batchStartTimeMs;
    /// <summary>
    /// Includes killed monsters, as their entries stay until the batch is over. Zero therefore
    /// means that no batch is running.
    /// </summary>
    public int CurBatchMonsterCnt => _toCreateEntiList.Count + _batchEntities.Count;

    /// <summary>
    /// Announced monsters count as left. Otherwise the batch would be over before its monsters are
    /// created.
    /// </summary>
    public int CurBatchLeftMonsterCnt
    {
        get
        {
            var count = _toCreateEntiList.Count;
            for (var i = 0; i < _batchEntities.Count; i++)
            {
                if (_batchEntities[i] != null)
                    count++;
            }
            return count;
        }
    }

    public override GameOptions GetDefaultOption() => new()
    {
        RoleChooseType = RoleChooseType.RandomOnStart,
        RoleListType = RoleListType.All,
        RoleList = [.. ModeCfg.RoleList.Select(role => role.OrgRoleId)],
        RoleReplaceList = [.. ModeCfg.RoleList],
        ExtraBuffList = [ModeCfg.PlayerBuffId],
    };

    public override void Warmup(GameCreateInfo info)
    {
        base.Warmup(info);
        Warmupper.WarmupArtRes(ModeCfg.SpawnEffectRes, 0, 10);
        Warmupper.WarmupEntity(ModeCfg.DyingPlayerResId, 0);
        foreach (var entity in ModeCfg.InitEnts)
            Warmupper.WarmupEntity(entity.Id, 0);

        foreach (var batch in ModeCfg.BatchList)
        {
            foreach (var monster in batch.EntIds)
                Warmupper.WarmupEntity(monster, 0);
            foreach (var drop in batch.DropList)
                Warmupper.WarmupEntity(drop.Id, 0);
        }
    }

    protected override void OnInitialize()
    {
        QueryModule<GraveManager>()?.DisableGrave = true;
        // Delays the first batch, as UpdateGame does nothing before this time.
        _batchStartTimeMs = ModeCfg.StartDelayMs;
        for (var i = 0; i < Map.Grids.Length; i++)
        {
            if (Map.Grids[i].HasGround)
                _validGrids.Add(i);
        }

        // Must follow the loop above, because GetRandomGridPos picks from _validGrids.
        foreach (var entity in ModeCfg.InitEnts)
        {
            for (var i = 0; i < entity.Cnt; i++)
                EntityMgr.CreateEntity(new() { ResId = entity.Id, Pos = GetRandomGridPos() });
        }
    }

    /// <summary>A batch is announced, and created after a delay. The next one starts some time after its last monster was killed.</summary>
    protected override void UpdateGame()
    {
        var now = (int)FrameSynchr.CurrentTimeMs;
        if (now < _batchStartTimeMs || ModeCfg.BatchList.Length == 0)
            return;

        if (CurBatchMonsterCnt == 0)
            PrepareNextBatch();
        // With the default delays, the first batch is announced at 10,000 ms and created at 12,000
        // ms.
        if (_toCreateEntiList.Count > 0 && now >= _batchStartTimeMs + ModeCfg.SpawnDelayMs)
            CreateBatchMonsters();
        if (CurBatchLeftMonsterCnt > 0)
            return;

        // Must come before the start time is overwritten, because the bonus is measured from the
        // start of the finished batch.
        AddTimeScore();
        // Brings CurBatchMonsterCnt back to zero, which lets a later update prepare the next
        // batch.
        _batchEntities.Clear();
        // With the default values, the pause is 2000 ms, or 10,000 ms after a boss batch.
        _batchStartTimeMs = now + ModeCfg.BatchDelayMs + (_isBossBatch ? ModeCfg.BossBatchFinishTimeMs : 0);
    }

    protected override bool CheckFinish()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            if (player.RoleEntity is { Unit.IsAlive: true })
                return false;
        }
        // Downed players do not count as alive, so the battle ends when the last one standing goes
        // down.
        return true;
    }

    /// <summary>
    /// The index equals the number of batches before the current one. The -1 from before the first
    /// batch becomes 0, as the result is unsigned.
    /// </summary>
    protected override void FillResultDataEx(GameResultData result) => result.CampValues[0] = (uint)Math.Max(_curBatchIdx, 0);

    private Vector2d GetRandomGridPos()
    {
        // Cells are numbered row by row: on a map 20 wide, cell 45 is column 5 of row 2. Without
        // any ground, cell 0 is used and no random number is drawn.
        var grid = _validGrids.Count > 0 ? _validGrids[Random.NextInt(_validGrids.Count)] : 0;
        return new IntVec2(grid % Map.Width, grid / Map.Width).Center;
    }

    private static bool IsBoss(Entity monster) => monster.Unit is { } unit && (unit.UnitFlag & UnitTypeFlag.BossMonster) != 0;
}
