namespace Skirmish.Client;

[GameMode(GameMode.Hook)]
public sealed class GssHook() : GssLineUp("GameTargetTips_11");
