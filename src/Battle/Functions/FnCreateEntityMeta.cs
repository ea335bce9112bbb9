/*
 * Holds plain settings for a new entity: camp and owner come from the executor's owner, the
 * position from the target.
 */
namespace Skirmish.Battle;

public class FnCreateEntityMeta
{
    public EntitySelection CampType = EntitySelection.ExecuterOwner;
    public EntitySelection OwnerType = EntitySelection.ExecuterOwner;
    public EntitySelection PosType = EntitySelection.Target;
    public EntitySelection Scale;
    [ResId(typeof(EntityRes))] public uint EntityResId;
    public FunctionRes[] Fns = [];
}
