namespace Skirmish.Client;

[GameMode(GameMode.Flag)]
public sealed class GesFlag : GesWholeMap;
