namespace Skirmish.Client;

[GameMode(GameMode.Defense)]
public sealed class GssDefense() : GssPlain("GameTargetTips_14");
