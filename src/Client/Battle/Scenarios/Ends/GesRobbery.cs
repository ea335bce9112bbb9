namespace Skirmish.Client;

[GameMode(GameMode.Robbery)]
public sealed class GesRobbery : GesWholeMap;
