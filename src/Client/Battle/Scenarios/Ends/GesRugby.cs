namespace Skirmish.Client;

[GameMode(GameMode.Rugby)]
public sealed class GesRugby : GesWholeMap;
