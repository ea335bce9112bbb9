namespace Skirmish.Client;

[GameMode(GameMode.Moba2)]
public sealed class Moba2ModeStage : ScoreModeStage
{
    protected override string ScoreRes => "AbRes/Common/ScoreHud17";

    protected override Entity? EntityOf(BattlePlayer player) => player.RoleEntity;
}
