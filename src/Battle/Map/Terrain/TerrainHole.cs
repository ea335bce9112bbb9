namespace Skirmish.Battle;

public sealed class TerrainHole : Terrain
{
    public override PhysicsLayer PhysicsMask => PhysicsLayer.Hole;
    public override bool HasGround => false;
}
