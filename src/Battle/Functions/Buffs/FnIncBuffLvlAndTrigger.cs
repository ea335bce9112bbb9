namespace Skirmish.Battle;

/// <summary>
/// Raises the level of a buff. At the trigger level, replaces it with another buff that gives immunity, and runs functions.
/// </summary>
[ResMeta(typeof(FnIncBuffLvlAndTriggerMeta))]
public sealed class FnIncBuffLvlAndTrigger : BuffFunction<FnIncBuffLvlAndTriggerMeta>
{
    protected override bool Exec(FnIncBuffLvlAndTriggerMeta meta, Entity source, Entity carrier)
    {
        if (meta.ImmuneBuffResId != 0 && carrier.Buff.HasBuff(meta.ImmuneBuffResId))
            return false;

        var immuneSkin = FunctionManager.ExtInfo?.SkinId ?? source.SkinId;
        if (!carrier.Buff.IncBuffLevelAndTrigger(meta.BuffResId, source.SkinId, source, meta.TgrLvl, 0))
            return true;

        if (meta.ImmuneBuffResId != 0)
            carrier.Buff.AddBuff(meta.ImmuneBuffResId, immuneSkin, source, 1, 0);

        return FunctionManager.ExecFunction(meta.Fn, carrier.GameContext, source, carrier);
    }

    protected override void Warmup(FnIncBuffLvlAndTriggerMeta meta, uint skinId) => Warmupper.WarmupBuff(meta.BuffResId, skinId);
}

public class FnIncBuffLvlAndTriggerMeta : BuffFunctionMeta
{
    [ResId(typeof(BuffRes))] public uint ImmuneBuffResId;
    public int TgrLvl = 3;
    public FunctionRes[] Fn = [];
}
