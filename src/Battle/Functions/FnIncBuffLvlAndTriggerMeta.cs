namespace Skirmish.Battle;

public class FnIncBuffLvlAndTriggerMeta
{
    public EntitySelection SourceType = EntitySelection.ExecuterOwner;
    public EntitySelection TargetType = EntitySelection.Target;
    public uint BuffResId;
    public uint ImmuneBuffResId;
    public int TgrLvl = 3;
    public FunctionRes[] Fn = [];
}
