namespace Skirmish.Battle;

/// <summary>Runs functions and a sequence when the unit is attacked.</summary>
[ResMeta(typeof(TaHurtTriggerMeta))]
public sealed class TaHurtTrigger : HitTriggerAction<TaHurtTriggerMeta>
{
    protected override void OnInitialize() => Entity.Unit?.SufferCallback += OnSuffer;
    protected override void OnUninitialize() => Entity.Unit?.SufferCallback -= OnSuffer;

    private void OnSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info)
    {
        if (sufferEnt == Entity && Meta.AppliesTo(info, Entity, atkEnt))
            Trigger(atkEnt, Entity, info);
    }
}

public class TaHurtTriggerMeta : TaHitMeta
{
    public FunctionRes[] Fns = [];
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
}
