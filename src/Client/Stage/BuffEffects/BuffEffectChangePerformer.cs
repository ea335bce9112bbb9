namespace Skirmish.Client;

/// <summary>Replaces the entity's model while the buff is active.</summary>
public sealed class BuffEffectChangePerformer : BuffEffect
{
    public string Res = "";

    /// <summary>If several buffs replace the model, the highest priority wins.</summary>
    public int Priority;

    private readonly PerformerChangeNode _node = new();

    public override void Warmup(uint skinId) => Warmupper.WarmupArtRes(Res, skinId, 1);

    public override void Initialize(EntityPerformerCtrl performer, Buff buff)
    {
        base.Initialize(performer, buff);
        (_node.Res, _node.Priority) = (Res, Priority);
        performer.ChangePerformerRes(_node);
    }

    public override void Uninitialize()
    {
        Performer!.RevertPerformerRes(_node);
        base.Uninitialize();
    }

    public override void UpdatePresentation() { }
}
