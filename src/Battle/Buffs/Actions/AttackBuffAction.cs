namespace Skirmish.Battle;

/// <summary>Changes attacks that its owner makes or takes.</summary>
public abstract class AttackBuffAction<TMeta> : BuffAction<TMeta>
    where TMeta : AttackBuffActionMeta
{
    // Whoever is told of an attack may have ended the buff before its turn came.
    protected bool Fits(in AttackInfo info) => IsActive && info.Fits(Meta.GroupId, Meta.AtkType, Meta.AtkFlag);

    /// <summary>The last conditions. Only then a number is drawn.</summary>
    protected bool Accepts(Entity? executor, Entity? target) =>
        TargetFilter.Check(Meta.Filter, Owner.GameContext, executor, target)
        && Owner.GameContext.Random.Chance(Meta.TriggerProb);

    protected void Modify(ref AttackInfo info, AttackFlag flag)
    {
        info.Damage = FixedMath.FixMul(info.Damage, Meta.AtkRatio);
        info.AtkFlag |= flag;
    }
}

/// <summary>The first three conditions hold for any attack when they are 0.</summary>
public abstract class AttackBuffActionMeta
{
    public uint GroupId;
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public long TriggerProb = 1_000_000;
    public long AtkRatio = 1_000_000;
}
