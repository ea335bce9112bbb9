namespace Skirmish.Battle;

/// <summary>Marks entities that a hook can catch.</summary>
public sealed class ComHookable : ComEmpty;
