namespace Skirmish.Client;

[GameMode(GameMode.Football)]
public sealed class GssFootball() : GssBallGame<FootballModeConfig>("GameTargetTips_4", blinkTime: 1, moveTime: 0.5f, goalTime: 2.5f);
