namespace Skirmish.Battle;

/// <summary>Buffs that its entity has as long as the component is enabled.</summary>
[ResMeta(typeof(ResComBuff))]
public sealed class ComBuff : ComBase
{
    private uint[] _buffIds = [];

    public override void Warmup(object? resMeta, uint skinId)
    {
        foreach (var id in (resMeta as ResComBuff)?.BuffIds ?? [])
            Warmupper.WarmupBuff(id, skinId);
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => _buffIds = ((ResComBuff)resMeta!).BuffIds;
    protected override void OnUninitialize() => _buffIds = [];

    protected override void OnEnable()
    {
        foreach (var id in _buffIds)
            Entity.Buff.AddBuff(id, Entity.SkinId, Entity, 1, 0);
    }

    protected override void OnDisable()
    {
        foreach (var id in _buffIds)
            Entity.Buff.RemoveBuff(id, Entity);
    }
}

public class ResComBuff
{
    [ResId(typeof(BuffRes))] public uint[] BuffIds = [];
}
