namespace Skirmish.Client;

/// <summary>Shows the bounty of each player.</summary>
[GameMode(GameMode.Kill)]
public sealed class KillModeStage : ScoreModeStage
{
    protected override string ScoreRes => "AbRes/Common/ScoreHud10";

    protected override float Gap => 0.7f;

    protected override Entity? EntityOf(BattlePlayer player) => player.CtrlEntity;

    protected override bool CheckShown(Entity entity, BattlePlayer player) => entity.Enabled;
}
