namespace Skirmish.Battle;

public sealed class TerrainBush : Terrain
{
    public override PhysicsLayer PhysicsMask => PhysicsLayer.Bush;
}
