namespace Skirmish.Client;

[GameMode(GameMode.TwoWayEscort)]
public sealed class GssTwoEscort() : GssPushing(keepInstruction: false, goalTime: 2.5f)
{
    protected override string Target => "GameTargetTips_6";
    protected override Entity? PushedObject => Bomb?.Entity;
    protected override Entity? Goal => Bomb?.GetTargetEntity(EnemyCamp);

    private static ComTwoWayEscortObject? Bomb => ((TwoWayEscortModeContext)GameStuff.GameContext!).EscortObject;

    protected override GridPath GetGridPath() => Bomb!.GetGridPath(OwnCamp);
}
