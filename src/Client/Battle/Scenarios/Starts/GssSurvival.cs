namespace Skirmish.Client;

[GameMode(GameMode.Survival)]
public sealed class GssSurvival() : GssPlain("GameTargetTips_13");
