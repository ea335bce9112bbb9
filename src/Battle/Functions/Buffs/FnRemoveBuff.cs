namespace Skirmish.Battle;

/// <summary>Takes away one buff, or cleanses those of some types.</summary>
[ResMeta(typeof(FnRemoveBuffMeta))]
public sealed class FnRemoveBuff : Function<FnRemoveBuffMeta>
{
    protected override bool Exec(FnRemoveBuffMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target) is not { } carrier)
            return false;

        var removed = meta.BuffResId != 0
            ? Remove(meta, carrier.Buff, GameCommon.GetEntity(meta.SourceType, executor, target))
            : Cleanse(meta, carrier.Buff) > 0;

        return !removed || FunctionManager.ExecFunction(meta.FnRmv, context, executor, target);
    }

    private static bool Remove(FnRemoveBuffMeta meta, BuffContainer buffs, Entity? source) =>
        meta.SourceType == EntitySelection.None ? buffs.RemoveBuff(meta.BuffResId) : buffs.RemoveBuff(meta.BuffResId, source);

    private static int Cleanse(FnRemoveBuffMeta meta, BuffContainer buffs) =>
        meta.Flag == 0 ? buffs.ClearRemovableBuffs(meta.Type) : buffs.StopRemovableBuffActions(meta.Type, meta.Flag);
}

/// <summary>Without an id it is about types; with a flag, only about actions of those categories.</summary>
public class FnRemoveBuffMeta : BuffFunctionMeta
{
    public BuffTypeMask Type;
    public BuffActionFlag Flag;

    /// <summary>Run when something was removed.</summary>
    public FunctionRes[] FnRmv = [];
}
