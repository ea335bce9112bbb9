namespace Skirmish.Battle;

/// <summary>Changes attacks by or on the owner.</summary>
public abstract class AttackBuffAction<TMeta> : BuffAction<TMeta>
    where TMeta : AttackBuffActionMeta
{
    // An earlier listener of the same event may have ended the buff.
    protected bool Matches(in AttackInfo info) => IsActive && info.Matches(Meta.GroupId, Meta.AtkType, Meta.AtkFlag);

    /// <summary>Checked last, because it draws a random number.</summary>
    protected bool Accepts(Entity? executor, Entity? target) =>
        TargetFilter.Check(Meta.Filter, Owner.GameContext, executor, target)
        && Owner.GameContext.Random.Chance(Meta.TriggerProb);

    protected void Modify(ref AttackInfo info, AttackFlag flag)
    {
        info.Damage = FixedMath.FixMul(info.Damage, Meta.AtkRatio);
        info.AtkFlag |= flag;
    }
}

/// <summary>GroupId, AtkType and AtkFlag match any attack if they are 0.</summary>
public abstract class AttackBuffActionMeta
{
    public uint GroupId;
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public long TriggerProb = 1_000_000;
    public long AtkRatio = 1_000_000;
}
