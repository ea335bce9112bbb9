namespace Skirmish.Battle;

/// <summary>Blocks units and bullets.</summary>
public sealed class TerrainBlock : Terrain
{
    public override PhysicsLayer PhysicsMask => PhysicsLayer.Block | PhysicsLayer.BulletBlock;
    public override bool HasGround => false;
}
