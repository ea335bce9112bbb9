/*
 * Raises the player's CollectItemCallback with the configured ResId and updates no counter itself.
 * PlayerFunction learns from GetSelection which entity to use, and Exec then receives the player
 * along with that entity.
 */
namespace Skirmish.Battle;

/// <summary>Notifies listeners that a player collected an item.</summary>
[ResMeta(typeof(FnAddPlayerCollecttionRecordMeta))]
public sealed class FnAddPlayerCollecttionRecord : PlayerFunction<FnAddPlayerCollecttionRecordMeta>
{
    protected override EntitySelection GetSelection(FnAddPlayerCollecttionRecordMeta meta) => meta.TargetType;

    protected override void Exec(
        FnAddPlayerCollecttionRecordMeta meta, GameContext context, BattlePlayer player, Entity entity) =>
        player.CollectItemCallback.Raise(meta.ResId);
}

public class FnAddPlayerCollecttionRecordMeta
{
    public EntitySelection TargetType = EntitySelection.Target;
    public uint ResId;
}
