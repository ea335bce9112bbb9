namespace Skirmish.Battle;

/// <summary>Changes the attacks that a unit makes or suffers.</summary>
public abstract class AttackModifierClip<T, TMeta> : ListenerClip<T, TMeta>
    where T : AttackModifierClip<T, TMeta>, new()
    where TMeta : AttackModifierClipMeta
{
    /// <summary>Whether the attack is one of those to change. The chance comes last: only then a number is drawn.</summary>
    protected bool Concerns(in AttackInfo info, Entity? source, Entity? target) =>
        IsRunning
        && info.Fits(Meta.GroupId, Meta.AtkType, Meta.AtkFlag)
        && TargetFilter.Check(Meta.Filter, Context, source, target)
        && Context.Random.Chance(Meta.Prob.GetLength(Param));

    protected void Modify(ref AttackInfo info)
    {
        info.Damage = FixedMath.FixMul(info.Damage, Meta.AtkRatio.GetLength(Param));
        info.AtkFlag |= Meta.Flag;
    }
}

/// <summary>The first three conditions hold for any attack when they are 0.</summary>
public class AttackModifierClipMeta : ListenerClipMeta
{
    public uint GroupId;
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public FsLengthParam Prob = new() { Len = 1_000_000 };
    public FsLengthParam AtkRatio = new() { Len = 1_000_000 };

    /// <summary>Added to those of the attack.</summary>
    public AttackFlag Flag;
}
