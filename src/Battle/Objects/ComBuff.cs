/*
 * Adds each configured buff to its own entity on enable and removes it by the same id and source
 * on disable. An empty BuffIds does nothing.
 */
namespace Skirmish.Battle;

/// <summary>Gives its entity buffs while the component is enabled.</summary>
[ResMeta(typeof(ResComBuff))]
public sealed class ComBuff : ComBase<ResComBuff>
{
    protected override void Warmup(ResComBuff meta, uint skinId)
    {
        foreach (var id in meta.BuffIds)
            Warmupper.WarmupBuff(id, skinId);
    }

    protected override void OnEnable()
    {
        foreach (var id in Meta.BuffIds)
            Entity.Buff.AddBuff(id, Entity.SkinId, Entity, 1, 0);
    }

    protected override void OnDisable()
    {
        // Passes the same source entity as AddBuff did; keep the two loops matched, including for
        // repeated ids.
        foreach (var id in Meta.BuffIds)
            Entity.Buff.RemoveBuff(id, Entity);
    }
}

public class ResComBuff
{
    [ResId(typeof(BuffRes))] public uint[] BuffIds = [];
}
