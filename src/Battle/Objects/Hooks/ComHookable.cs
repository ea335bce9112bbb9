namespace Skirmish.Battle;

/// <summary>Marks what a hook may catch.</summary>
public sealed class ComHookable : ComEmpty;
