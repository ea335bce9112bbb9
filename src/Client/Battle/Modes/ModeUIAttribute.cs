namespace Skirmish.Client;

/// <summary>
/// Marks the class of a mode's panel, which shows score, time and events. <see cref="GameModeAttribute"/> names the mode.
/// </summary>
public sealed class ModeUIAttribute : TypeRegisterAttribute;
