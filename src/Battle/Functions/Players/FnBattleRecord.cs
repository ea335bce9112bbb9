/*
 * Chooses one of four updates to the player's statistics from two settings: how to combine the
 * value, and whether the counter is split by parameter.
 */
namespace Skirmish.Battle;

/// <summary>Updates a counter for a player's tasks and achievements.</summary>
[ResMeta(typeof(FnBattleRecordMeta))]
public sealed class FnBattleRecord : PlayerFunction<FnBattleRecordMeta>
{
    protected override EntitySelection GetSelection(FnBattleRecordMeta meta) => meta.TargetType;

    protected override void Exec(FnBattleRecordMeta meta, GameContext context, BattlePlayer player, Entity entity)
    {
        // The guarded cases must stay above the plain ones, which would otherwise also catch
        // records with NeedParam. A Method outside the enum changes nothing.
        switch (meta.Method)
        {
            case RecordMethod.Sum when meta.NeedParam:
                player.Stat.IncStat(meta.Cond, meta.Param, meta.Val);
                break;
            case RecordMethod.Sum:
                player.Stat.IncStat(meta.Cond, meta.Val);
                break;
            case RecordMethod.Max when meta.NeedParam:
                player.Stat.EnsureMaxStat(meta.Cond, meta.Param, meta.Val);
                break;
            case RecordMethod.Max:
                player.Stat.EnsureMaxStat(meta.Cond, meta.Val);
                break;
        }
    }
}

public class FnBattleRecordMeta
{
    public EntitySelection TargetType = EntitySelection.Target;
    public Msg.CONDTYPE Cond;

    /// <summary>Keeps a separate counter for each parameter.</summary>
    public bool NeedParam;
    /// <summary>
    /// Ignored unless NeedParam is set.
    /// </summary>
    public int Param = 1;
    public RecordMethod Method;
    public int Val = 1;
}

/// <summary>
/// Sum adds the value to the counter; Max keeps the larger one, so 3 leaves a counter of 5
/// unchanged.
/// </summary>
public enum RecordMethod
{
    Sum,
    Max,
}
