namespace Skirmish.Client;

[GameMode(GameMode.RobHens)]
public sealed class GesRobHens : GesFootball;
