/*
 * Holds plain settings for damage: by default it is physical, comes from the executor's owner,
 * hits the target and is allowed to kill.
 */
namespace Skirmish.Battle;

public class FnDamageMeta
{
    public EntitySelection SourceType = EntitySelection.ExecuterOwner;
    public EntitySelection TargetType = EntitySelection.Target;
    public uint GroupId;
    public DamageType AtkType = DamageType.Physical;
    public AttackFlag Flag;
    public long Value;
    public EntitySelection AttrSource;
    public AttrType AttrType;
    public bool AtkEffect = true;
    public bool CanKill = true;
    public long HpStealRatio;
}
