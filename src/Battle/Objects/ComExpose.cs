namespace Skirmish.Battle;

/// <summary>A mark on a thing that has a body.</summary>
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComExpose : ComEmpty;
