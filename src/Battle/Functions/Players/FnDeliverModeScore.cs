/*
 * Moves the whole score, and only in contexts that implement IScoreMonitor; elsewhere the player
 * keeps it.
 */
namespace Skirmish.Battle;

/// <summary>Transfers a player's mode score to the player's camp.</summary>
[ResMeta(typeof(FnDeliverModeScoreMeta))]
public sealed class FnDeliverModeScore : PlayerFunction<FnDeliverModeScoreMeta>
{
    protected override EntitySelection GetSelection(FnDeliverModeScoreMeta meta) => meta.Ent;

    protected override void Exec(FnDeliverModeScoreMeta meta, GameContext context, BattlePlayer player, Entity entity)
    {
        if (context is not IScoreMonitor scoreMonitor)
            return;

        // Copied first, because the next call resets it: a score of 7 is changed by -7, then 7
        // goes to the camp.
        var score = player.ModeScore;
        player.ChangeModeScore(-score);
        scoreMonitor.ChangeCampScore(score, entity);
    }
}

public class FnDeliverModeScoreMeta
{
    public EntitySelection Ent = EntitySelection.TargetOwner;
}
