namespace Skirmish.Client;

/// <summary>Everyone can see what each player's defeat is worth.</summary>
[GameMode(GameMode.Kill)]
public sealed class KillModeStage : ScoreModeStage
{
    protected override string ScoreRes => "AbRes/Common/ScoreHud10";

    protected override float Gap => 0.7f;

    protected override Entity? EntityOf(BattlePlayer player) => player.CtrlEntity;

    protected override bool CheckShown(Entity entity, BattlePlayer player) => entity.Enabled;
}
