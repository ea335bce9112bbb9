/*
 * Adds Cnt to the player's record of type Rt on each run, so three runs with the default Cnt add
 * 3. GetSelection tells the base class whose player is meant.
 */
namespace Skirmish.Battle;

/// <summary>Counts items that a player has collected.</summary>
[ResMeta(typeof(FnAddPlayerRecordMeta))]
public sealed class FnAddPlayerRecord : PlayerFunction<FnAddPlayerRecordMeta>
{
    protected override EntitySelection GetSelection(FnAddPlayerRecordMeta meta) => meta.TargetType;

    protected override void Exec(FnAddPlayerRecordMeta meta, GameContext context, BattlePlayer player, Entity entity) =>
        player.Stat.AddRecord(meta.Rt, meta.Cnt);
}

public class FnAddPlayerRecordMeta
{
    public EntitySelection TargetType = EntitySelection.Target;
    public BattlePlayerRecordType Rt;
    public int Cnt = 1;
}
