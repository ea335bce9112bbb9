/*
 * Passes Score on to the player selected through Ent.
 */
namespace Skirmish.Battle;

/// <summary>Changes a player's score in the mode.</summary>
[ResMeta(typeof(FnChangeModeScoreMeta))]
public sealed class FnChangeModeScore : PlayerFunction<FnChangeModeScoreMeta>
{
    protected override EntitySelection GetSelection(FnChangeModeScoreMeta meta) => meta.Ent;

    protected override void Exec(FnChangeModeScoreMeta meta, GameContext context, BattlePlayer player, Entity entity) =>
        player.ChangeModeScore(meta.Score);
}

public class FnChangeModeScoreMeta
{
    public EntitySelection Ent = EntitySelection.TargetOwner;
    /// <summary>
    /// A change, not a new total: FnDeliverModeScore uses the same method with the negated score to
    /// empty it.
    /// </summary>
    public int Score;
}
