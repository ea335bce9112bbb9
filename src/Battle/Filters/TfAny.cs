namespace Skirmish.Battle;

/// <summary>At least one filter of the list passes.</summary>
[ResMeta(typeof(TfAnyMeta))]
public sealed class TfAny : TargetFilter<TfAnyMeta>
{
    protected override bool Check(TfAnyMeta meta, GameContext context, Entity? source, Entity? target) =>
        CheckAny(meta.Res, context, source, target);
}

public class TfAnyMeta
{
    public TargetFilterRes[] Res = [];
}
