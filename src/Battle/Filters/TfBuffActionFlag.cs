namespace Skirmish.Battle;

/// <summary>The entity has a buff with a running action that has one of these flags.</summary>
[ResMeta(typeof(TfBuffActionFlagMeta))]
public sealed class TfBuffActionFlag : EntityFilter<TfBuffActionFlagMeta>
{
    protected override bool Check(TfBuffActionFlagMeta meta, Entity entity) => entity.Buff.HasActionFlag(meta.Flag);
}

public class TfBuffActionFlagMeta : EntityFilterMeta
{
    public BuffActionFlag Flag;
}
