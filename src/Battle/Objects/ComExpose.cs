namespace Skirmish.Battle;

/// <summary>A marker without behaviour, for entities with a collider. Filters can check for it.</summary>
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComExpose : ComEmpty;
