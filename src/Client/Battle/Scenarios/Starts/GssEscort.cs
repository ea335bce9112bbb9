namespace Skirmish.Client;

[GameMode(GameMode.Escort)]
public sealed class GssEscort() : GssPushing(keepInstruction: true, goalTime: 2)
{
    protected override string Target => OwnCamp == 1 ? "GameTargetTips_3_1" : "GameTargetTips_3_2";
    protected override Entity? PushedObject => Cart?.Entity;
    protected override Entity? Goal => Cart?.TargetEntity;

    private static ComEscortObject? Cart => ((EscortModeContext)GameStuff.GameContext!).EscortObject;

    protected override GridPath GetGridPath() => Cart!.GetGridPath();
}
