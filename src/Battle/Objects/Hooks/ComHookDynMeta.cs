/*
 * Gives a new hook its direction, which ComHook normalises, and optionally a target to follow.
 */
namespace Skirmish.Battle;

public class ComHookDynMeta : DynMeta
{
    public Vector2d Dir;
    [NotStored] public PoolObjectHandle<Entity> LockTarget;
}
