namespace Skirmish.Client;

/// <summary>Gives whoever carries the buff another model.</summary>
public sealed class BuffEffectChangePerformer : BuffEffect
{
    public string Res = "";

    /// <summary>Over models that other buffs want.</summary>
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
