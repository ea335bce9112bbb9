namespace Skirmish.Client;

[GameMode(GameMode.Hook)]
public sealed class HookModeStage : ScoreModeStage
{
    protected override string ScoreRes => "AbRes/Common/ScoreHud11";

    protected override Entity? EntityOf(BattlePlayer player) => player.RoleEntity;
}
