namespace Skirmish.Battle;

/// <summary>The entity carries a buff with a running action of these categories.</summary>
[ResMeta(typeof(TfBuffActionFlagMeta))]
public sealed class TfBuffActionFlag : EntityFilter<TfBuffActionFlagMeta>
{
    protected override bool Check(TfBuffActionFlagMeta meta, Entity entity) => entity.Buff.HasActionFlag(meta.Flag);
}

public class TfBuffActionFlagMeta : EntityFilterMeta
{
    public BuffActionFlag Flag;
}
