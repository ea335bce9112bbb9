namespace Skirmish.Client;

[GameMode(GameMode.Robbery)]
public sealed class RobberyModeStage : ScoreModeStage
{
    protected override string ScoreRes => "AbRes/Common/ScoreHud8";

    protected override Entity? EntityOf(BattlePlayer player) => player.CtrlEntity;
}
