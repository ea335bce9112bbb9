namespace Skirmish.Battle;

/// <summary>Stops units, not bullets.</summary>
public sealed class TerrainLowBlock : Terrain
{
    public override PhysicsLayer PhysicsMask => PhysicsLayer.Block;
    public override bool HasGround => false;
}
