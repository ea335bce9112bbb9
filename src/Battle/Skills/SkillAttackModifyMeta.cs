/*
 * Holds data only; a new instance starts with normal damage, no target filters and group 0.
 */
namespace Skirmish.Battle;

public class SkillAttackModifyMeta
{
    public uint GroupId;
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public long TriggerProb = 1_000_000;
    public long AtkRatio = 1_000_000;
    public AttackFlag Flag;
}
