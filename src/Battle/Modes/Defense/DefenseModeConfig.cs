/*
 * Supplies the tuning values of DefenseModeContext: scores, growth from batch to batch, delays and
 * the batches themselves.
 */
namespace Skirmish.Battle;

public class DefenseModeConfig : GameModeConfig
{
    public RoleReplaceInfo[] RoleList = [];
    public long PlayerDamageScoreRatio = 200_000;
    public long MonsterScore = 10_000_000;
    public long BossScore = 100_000_000;
    public long MinDeathScore = 10_000_000;
    public long MaxDeathScore = 100_000_000;
    /// <summary>
    /// Compounds with each death after the first, until the penalty reaches MaxDeathScore.
    /// </summary>
    public long DeathScoreGrow = 1_000_000;
    public int MonsterKillTimeMs = 10_000;
    public int BossKillTimeMs = 100_000;
    public long BatchTimeScoreRatio = 1_000_000;
    /// <summary>
    /// The fraction of the normal kill time within which the full time bonus is paid.
    /// </summary>
    public long BatchTimeScoreDecTime = 500_000;
    public long BatchScoreGrow = 10_000;
    public long BatchTimeGrow = 10_000;
    /// <summary>
    /// Multiplied by the batch index, so the first batch gets none. Zero turns the growth off.
    /// </summary>
    public long BatchMonsterHpGrow;
    public long BatchMonsterDamageGrow;
    [ResId(typeof(EntityRes))] public uint DyingPlayerResId = 3_000_001;

    /// <summary>The id under which downed players are registered on the map.</summary>
    public uint DyingPlayerMapEntId;
    public EntityInitCnt[] InitEnts = [];
    public int StartDelayMs = 10_000;
    public int BatchDelayMs = 2000;
    public int BossBatchFinishTimeMs = 8000;
    public int SpawnDelayMs = 2000;
    public string SpawnEffectRes = "";
    public int LoopBatchCnt = 5;
    public BatchInfo[] BatchList = [];
}
