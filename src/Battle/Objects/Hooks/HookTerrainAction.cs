/*
 * Pairs a layer mask, walls by default, with the action for hitting such terrain.
 */
namespace Skirmish.Battle;

public class HookTerrainAction
{
    public PhysicsLayer Mask = PhysicsLayer.Block;
    public HookAction Action = new();
}
