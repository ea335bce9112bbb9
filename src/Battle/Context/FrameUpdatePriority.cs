/*
 * Sorts each frame's callbacks: AddFrameUpdate compares these numeric values, so reordering
 * members changes the simulation.
 */
namespace Skirmish.Battle;

public enum FrameUpdatePriority
{
    Pre,
    Begin,
    Common,
    Buff,
    Unit,
    Weapon,
    Bullet,
    Move,
    MoveInterpolation,
    GamePlay,
    Physics,
    Late,
    Post,
    Transform,
    PostPhysics,
    TerrainHandle,
    AI,
    End,
    Count,
}
