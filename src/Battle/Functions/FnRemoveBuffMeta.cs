/*
 * Plain settings without logic: two entity selections, filters for the buff and a function list
 * that starts empty, not null.
 */
namespace Skirmish.Battle;

public class FnRemoveBuffMeta
{
    public EntitySelection SourceType = EntitySelection.ExecuterOwner;
    public EntitySelection TargetType = EntitySelection.Target;
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public BuffTypeMask Type;
    public BuffActionFlag Flag;
    public FunctionRes[] FnRmv = [];
}
