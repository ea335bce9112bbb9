/*
 * Runs one series of bosses for each camp. OnInitialize looks up the map's boss points and creates
 * both first bosses, and UpdateGame creates a camp's next boss once the last one has been dead for
 * the set interval. GenerateBoss alone moves a CampBossInfo on to its next batch, and the winner,
 * the bots' targets, the end of the battle and the result values are all derived from these two
 * records. The camp numbers 1 and 2 are their indexes plus one.
 */
namespace Skirmish.Battle;

/// <summary>Each camp has a series of bosses, one at a time, that the other camp must kill.</summary>
[GameMode(GameMode.KillBoss)]
public class KillBossModeContext : GameContext<KillBossModeConfig>
{
    private const long FightRadius = 4 * FixedMath.One;
    private const int BossPriority = 10;

    /// <summary>
    /// Filled from the map entity lists 1 to 4. The first two entries are where the first bosses of
    /// camps 1 and 2 appear. An entry is empty if the map has no such point.
    /// </summary>
    private readonly PoolObjectHandle<Entity>[] _bossPoints = new PoolObjectHandle<Entity>[4];
    private readonly CampBossInfo[] _bossInfos = [new(), new()];

    /// <summary>The current boss of a camp, and its position.</summary>
    public sealed class CampBossInfo
    {
        /// <summary>
        /// Both indexes are -1 until the first boss is generated, so that the first batch is 0.
        /// </summary>
        public int PointIndex = -1;
        public int BatchIndex = -1;
        public int WaitTimeMs;
        public PoolObjectHandle<ComGameUnit> Unit;

        /// <summary>
        /// Also true while there is no unit at all, as before the first boss.
        /// </summary>
        public bool IsDead => Unit.Value is not { Entity: not null } unit || unit.UnitState == UnitState.DieEnd;

        /// <summary>The number of lost bosses, including the lost fraction of the current boss's health.</summary>
        public long Progress =>
            BatchIndex * FixedMath.One + FixedMath.One - (Unit.Value is { Entity: not null } unit ? unit.HpAttr.ValueRatio : 0);
    }

    public CampBossInfo GetBossInfo(uint camp) => _bossInfos[camp - 1];

    /// <summary>
    /// The order is swapped because progress measures a camp's own losses. A camp whose second boss
    /// has 40% health left is at 1 + 1 - 0.4 = 1.6, which counts for the other camp.
    /// </summary>
    public override uint GetWinCamp() => GameCommon.GetLeader(_bossInfos[1].Progress, _bossInfos[0].Progress);

    /// <summary>The enemy's boss. While there is none, the boss of the bot's own camp.</summary>
    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        (radius, priority) = (FightRadius, BossPriority);
        var (enemyBoss, ownBoss) = (GetBossInfo(GameCommon.OtherCamp(srcEnt.CampId)), GetBossInfo(srcEnt.CampId));
        // Still null if neither boss has an entity, and then the bot gets no target from here.
        targetEnt = (enemyBoss.IsDead ? ownBoss : enemyBoss).Unit.Value?.Entity;
        return targetEnt != null;
    }

    public override void Warmup(GameCreateInfo info)
    {
        base.Warmup(info);
        foreach (var boss in ModeCfg.BossResId)
            Warmupper.WarmupEntity(boss, 0);
    }

    protected override void OnInitialize()
    {
        for (var i = 0; i < _bossPoints.Length; i++)
            _bossPoints[i] = Map.GetMapEntityList((uint)i + 1) is { Count: > 0 } points ? points[0] : null;

        GenerateBoss(1);
        GenerateBoss(2);
    }

    protected override void UpdateGame()
    {
        for (var camp = 1u; camp <= 2; camp++)
        {
            var info = GetBossInfo(camp);
            if (!info.IsDead)
                continue;

            // The wait adds up frame by frame only while the boss is dead, and GenerateBoss sets
            // it back to 0.
            info.WaitTimeMs += FrameSynchr.MsPerFrame;
            if (info.WaitTimeMs >= ModeCfg.BossGenItvlMs)
                GenerateBoss(camp);
        }
    }

    protected override bool CheckFinish() => base.CheckFinish() || LostAll(_bossInfos[0]) || LostAll(_bossInfos[1]);

    protected override void FillResultDataEx(GameResultData result)
    {
        // Progress in percent of one boss, so 1.6 lost bosses become 160.
        for (var i = 0; i < _bossInfos.Length; i++)
            result.CampValues[i] = (uint)(_bossInfos[i].Progress * 100 / FixedMath.One);
    }

    /// <summary>
    /// The index stays at the last batch after that boss dies, so both conditions are needed: the
    /// last boss was reached, and it is dead. With an empty boss list this holds from the start.
    /// </summary>
    private bool LostAll(CampBossInfo info) => info.BatchIndex >= ModeCfg.BossResId.Length - 1 && info.IsDead;

    private void GenerateBoss(uint campId)
    {
        var info = GetBossInfo(campId);
        var next = info.BatchIndex + 1;
        // Leaves the record untouched when the series is over, which LostAll relies on.
        if (next >= ModeCfg.BossResId.Length)
            return;

        // The first boss has a fixed point, index 0 for camp 1 and 1 for camp 2. Later ones get a
        // random point.
        var point = next == 0 ? (int)campId - 1 : GetRandomBossPointIndex();
        var center = Map.GetCenterPos();
        // Without a map point, the boss appears halfway between the map center and the camp's
        // spawn area, and it faces the center.
        var pos = _bossPoints[point].Value?.Transform2D.Pos ?? (center + Map.GetBornPointCenter(campId)) / 2;
        var boss = EntityMgr.CreateEntity(
            new() { ResId = ModeCfg.BossResId[next], CampId = campId, Pos = pos, Angle = (center - pos).ToAngle() });

        // The old point must be made neutral before the record is overwritten, because its index
        // is read from there.
        if (info.PointIndex >= 0)
            _bossPoints[info.PointIndex].Value?.CampId = 0;
        (info.PointIndex, info.BatchIndex, info.WaitTimeMs, info.Unit) = (point, next, 0, boss?.Unit);
        _bossPoints[point].Value?.CampId = campId;
    }

    // Excludes the position of the previous boss and that of the enemy's boss.
    private int GetRandomBossPointIndex()
    {
        // Ends because at most two of the four points are excluded.
        while (true)
        {
            var index = Random.NextInt(_bossPoints.Length);
            if (index != _bossInfos[0].PointIndex && index != _bossInfos[1].PointIndex)
                return index;
        }
    }
}
