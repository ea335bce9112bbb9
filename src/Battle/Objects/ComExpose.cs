namespace Skirmish.Battle;

/// <summary>A marker for entities that have a collider.</summary>
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComExpose : ComEmpty;
