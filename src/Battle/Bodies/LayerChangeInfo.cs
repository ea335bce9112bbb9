namespace Skirmish.Battle;

/// <summary>One temporary change of the layers that a body detects.</summary>
public readonly record struct LayerChangeInfo(bool Add, PhysicsLayer Mask);
