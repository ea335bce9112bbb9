/*
 * Holds plain settings for a buff, with level 1 and the executor's owner as source.
 */
namespace Skirmish.Battle;

public class FnAddBuffMeta
{
    public EntitySelection SourceType = EntitySelection.ExecuterOwner;
    public EntitySelection TargetType = EntitySelection.Target;
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public bool IncLvl;
    public int Level = 1;
}
