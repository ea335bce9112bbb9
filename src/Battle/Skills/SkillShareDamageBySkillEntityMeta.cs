namespace Skirmish.Battle;

public class SkillShareDamageBySkillEntityMeta
{
    public uint GroupId;
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    [ResId(typeof(EntityRes))] public uint[] ShareEntId = [];
    public long ShareRatio;
    public DamageType ShareAtkType = DamageType.Real;
}
