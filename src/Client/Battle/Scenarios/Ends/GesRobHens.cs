namespace Skirmish.Client;

/// <summary>Ends as a football match does.</summary>
[GameMode(GameMode.RobHens)]
public sealed class GesRobHens : GesFootball;
