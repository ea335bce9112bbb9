namespace Skirmish.Battle;

/// <summary>Blocks units, but not bullets.</summary>
public sealed class TerrainLowBlock : Terrain
{
    public override PhysicsLayer PhysicsMask => PhysicsLayer.Block;
    public override bool HasGround => false;
}
