namespace Skirmish.Client;

[GameMode(GameMode.Kill)]
public sealed class GssKill() : GssLineUp("GameTargetTips_10");
