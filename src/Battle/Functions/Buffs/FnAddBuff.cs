/*
 * Applies one buff to the carrier on behalf of the source. The work is done in AddTo of the
 * record, which FnAddTeamBuff also calls for each role, so a change there affects both functions.
 */
namespace Skirmish.Battle;

/// <summary>Adds a buff, or raises its level by one.</summary>
[ResMeta(typeof(FnAddBuffMeta))]
public sealed class FnAddBuff : BuffFunction<FnAddBuffMeta>
{
    protected override bool Exec(FnAddBuffMeta meta, Entity source, Entity carrier)
    {
        meta.AddTo(carrier, source);
        return true;
    }

    protected override void Warmup(FnAddBuffMeta meta, uint skinId) => Warmupper.WarmupBuff(meta.BuffResId, skinId);
}

public class FnAddBuffMeta : BuffFunctionMeta
{
    /// <summary>
    /// If true, Level is not used.
    /// </summary>
    public bool IncLvl;
    public int Level = 1;

    public void AddTo(Entity carrier, Entity source)
    {
        if (IncLvl)
            carrier.Buff.IncBuffLevel(BuffResId, source.SkinId, source, 0);
        else
            carrier.Buff.AddBuff(BuffResId, source.SkinId, source, Level, 0);
    }
}
