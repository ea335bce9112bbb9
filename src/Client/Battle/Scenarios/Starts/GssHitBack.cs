namespace Skirmish.Client;

[GameMode(GameMode.HitBack)]
public sealed class GssHitBack() : GssPlain("GameTargetTips_12");
