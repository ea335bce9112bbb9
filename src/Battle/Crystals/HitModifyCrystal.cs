namespace Skirmish.Battle;

/// <summary>Changes the damage of attacks.</summary>
public abstract class HitModifyCrystal<TMeta> : Crystal<TMeta>
    where TMeta : HitModifyCrystalMeta
{
    protected void Modify(ref AttackInfo info, Entity? source, Entity? target, AttackFlag addFlag)
    {
        if (!info.Matches(Meta.AtkType, Meta.AtkFlag) || !TargetFilter.Check(Meta.Filter, Context, source, target)
            || !Context.Random.Chance(Meta.TriggerProb))
            return;

        info.Damage = FixedMath.FixMul(info.Damage, Meta.AtkRatio);
        info.AtkFlag |= addFlag;
    }
}

/// <summary>AtkType and AtkFlag match any attack if they are 0.</summary>
public abstract class HitModifyCrystalMeta
{
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public long TriggerProb = FixedMath.One;
    public long AtkRatio = FixedMath.One;
}
