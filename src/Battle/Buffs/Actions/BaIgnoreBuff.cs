/*
 * Registers a filter with the owner's buff component from OnStart to OnStop. The filter returns
 * true to let a buff pass and false to reject it.
 */
namespace Skirmish.Battle;

/// <summary>Rejects removable buffs of some types, and runs functions for each rejected buff.</summary>
[ResMeta(typeof(BaIgnoreBuffMeta))]
public sealed class BaIgnoreBuff : BuffAction<BaIgnoreBuffMeta>
{
    private readonly Func<Entity?, BuffRes, bool> _filter;

    public BaIgnoreBuff() => _filter = TryAddBuff;

    protected override void OnStart() => Owner.Buff.BuffFilter += _filter;
    protected override void OnStop() => Owner.Buff.BuffFilter -= _filter;

    private bool TryAddBuff(Entity? source, BuffRes res)
    {
        if (!Meta.BuffType.Contains(res.BuffType))
            return true;

        // Runs with the owner as executor and the source of this buff as target, not the source of
        // the rejected one.
        FunctionManager.ExecFunction(Meta.Fn, Owner.GameContext, Owner, Source);
        return false;
    }
}

public class BaIgnoreBuffMeta
{
    public BuffTypeMask BuffType = BuffTypeMask.Negative;
    public FunctionRes[] Fn = [];
}
