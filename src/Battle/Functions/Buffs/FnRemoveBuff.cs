namespace Skirmish.Battle;

/// <summary>Removes one buff, or all removable buffs of some types.</summary>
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

/// <summary>If <c>BuffResId</c> is 0, buffs are selected by type. With a flag, only their actions with this flag are stopped.</summary>
public class FnRemoveBuffMeta : BuffFunctionMeta
{
    public BuffTypeMask Type;
    public BuffActionFlag Flag;

    /// <summary>Functions that run if a buff was removed.</summary>
    public FunctionRes[] FnRmv = [];
}
