namespace Skirmish.Battle;

/// <summary>The attacks to which a talent applies. The first three conditions are ignored if they are 0.</summary>
public abstract class TaHitMeta
{
    public uint GroupId;
    public DamageTypeMask DmgType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];

    public bool AppliesTo(in AttackInfo info, Entity source, Entity? target) =>
        (GroupId == 0 || GroupId == info.GroupId)
        && info.Matches(DmgType, AtkFlag)
        && TargetFilter.Check(Filter, source.GameContext, source, target);
}
