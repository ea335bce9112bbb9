namespace Skirmish.Client;

/// <summary>Marks the class that shows scores, time and news of a mode; <see cref="GameModeAttribute"/> says of which.</summary>
public sealed class ModeUIAttribute : TypeRegisterAttribute;
