/*
 * Holds plain settings for a buff, a second buff id, a trigger level of 3 and a list of functions.
 */
namespace Skirmish.Battle;

public class FnIncBuffLvlAndTriggerMeta
{
    public EntitySelection SourceType = EntitySelection.ExecuterOwner;
    public EntitySelection TargetType = EntitySelection.Target;
    [ResId(typeof(BuffRes))] public uint BuffResId;
    [ResId(typeof(BuffRes))] public uint ImmuneBuffResId;
    public int TgrLvl = 3;
    public FunctionRes[] Fn = [];
}
