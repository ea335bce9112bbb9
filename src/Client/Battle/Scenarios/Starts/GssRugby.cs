namespace Skirmish.Client;

[GameMode(GameMode.Rugby)]
public sealed class GssRugby() : GssBallGame<RugbyModeConfig>("GameTargetTips_7", blinkTime: 0.8f, moveTime: 0.1f, goalTime: 2);
