/*
 * Holds plain settings for a buff: level and talent level start at 1, the factor at 1000, and both
 * source selections at the executor's owner.
 */
namespace Skirmish.Battle;

public class FnAddBuffDynamicTimeMeta
{
    public EntitySelection SourceType = EntitySelection.ExecuterOwner;
    public EntitySelection TargetType = EntitySelection.Target;
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public int Level = 1;
    public BuffTimeStrategy Strategy;
    public int FactorMs = 1000;
    public EntitySelection Src = EntitySelection.ExecuterOwner;
    public AttrType Attr;
    public int TalentLvl = 1;
    public int TalentOpt;
}
