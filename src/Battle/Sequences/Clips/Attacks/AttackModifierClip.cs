namespace Skirmish.Battle;

/// <summary>Changes the attacks that a unit makes or receives.</summary>
public abstract class AttackModifierClip<T, TMeta> : ListenerClip<T, TMeta>
    where T : AttackModifierClip<T, TMeta>, new()
    where TMeta : AttackModifierClipMeta
{
    /// <summary>
    /// Checks whether the attack must be changed. The probability is checked last, so that a random number is only drawn if all other
    /// conditions are met.
    /// </summary>
    protected bool AppliesTo(in AttackInfo info, Entity? source, Entity? target) =>
        IsRunning
        && info.Matches(Meta.GroupId, Meta.AtkType, Meta.AtkFlag)
        && TargetFilter.Check(Meta.Filter, Context, source, target)
        && Context.Random.Chance(Meta.Prob.GetLength(Param));

    protected void Modify(ref AttackInfo info)
    {
        info.Damage = FixedMath.FixMul(info.Damage, Meta.AtkRatio.GetLength(Param));
        info.AtkFlag |= Meta.Flag;
    }
}

/// <summary>The first three conditions are ignored if they are 0.</summary>
public class AttackModifierClipMeta : ListenerClipMeta
{
    public uint GroupId;
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public FsLengthParam Prob = new() { Len = 1_000_000 };
    public FsLengthParam AtkRatio = new() { Len = 1_000_000 };

    /// <summary>Flags that are added to the attack.</summary>
    public AttackFlag Flag;
}
