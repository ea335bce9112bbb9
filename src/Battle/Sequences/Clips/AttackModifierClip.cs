namespace Skirmish.Battle;

/// <summary>Changes the attacks that a unit makes or suffers.</summary>
public abstract class AttackModifierClip<T, TMeta> : FunctionClip<T, TMeta>
    where T : AttackModifierClip<T, TMeta>, new()
    where TMeta : AttackModifierClipMeta
{
    private PoolObjectHandle<Entity> _entity;

    protected Entity? Entity => _entity.Value;

    public override void OnStart()
    {
        _entity = Meta.Ent.GetEntity(Param);
        if (Entity?.Unit is { } unit)
            Subscribe(unit);
    }

    public override void OnStop()
    {
        if (Entity?.Unit is { } unit)
            Unsubscribe(unit);

        _entity = default;
    }

    protected abstract void Subscribe(ComGameUnit unit);
    protected abstract void Unsubscribe(ComGameUnit unit);

    /// <summary>Whether the attack is one of those to change. The chance comes last: only then a number is drawn.</summary>
    protected bool Concerns(in AttackInfo info, Entity? source, Entity? target) =>
        (Meta.GroupId == 0 || Meta.GroupId == info.GroupId)
        && (Meta.AtkType == 0 || ((int)Meta.AtkType & 1 << (int)info.DamageType) != 0)
        && (Meta.AtkFlag == 0 || (Meta.AtkFlag & info.AtkFlag) != 0)
        && TargetFilter.Check(Meta.Filter, Context, source, target)
        && Context.Random.Chance(Meta.Prob.GetLength(Param));

    protected void Modify(ref AttackInfo info)
    {
        info.Damage = FixedMath.FixMul(info.Damage, Meta.AtkRatio.GetLength(Param));
        info.AtkFlag |= Meta.Flag;
    }
}

/// <summary>The first three conditions hold for any attack when they are 0.</summary>
public class AttackModifierClipMeta
{
    public uint GroupId;
    public FsParamIndex Ent;
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public FsLengthParam Prob = new() { Len = 1_000_000 };
    public FsLengthParam AtkRatio = new() { Len = 1_000_000 };

    /// <summary>Added to those of the attack.</summary>
    public AttackFlag Flag;
}
