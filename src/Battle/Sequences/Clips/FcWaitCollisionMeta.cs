/*
 * Settings for waiting until an entity collides, with a layer mask, conditions and two separate
 * actions for the outcome.
 */
namespace Skirmish.Battle;

public class FcWaitCollisionMeta
{
    public FsParamIndex Ent;
    public bool StayTriggerTag;
    public PhysicsLayer Mask;
    public bool IgnoreEnt;
    public TargetFilterRes[] Cond = [];
    public FsParamIndex CondSrc;
    public FsParamIndex StoreIdx = FsParamIndex.Invalid;
    public FsAction SAction = new();
    public FsAction FAction = new();
}
