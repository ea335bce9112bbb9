namespace Skirmish.Battle;

/// <summary>The target is in a spawn area, optionally only in that of its own camp.</summary>
[ResMeta(typeof(TfInBornPointMeta))]
public sealed class TfInBornPoint : TargetFilter<TfInBornPointMeta>
{
    protected override bool Check(TfInBornPointMeta meta, GameContext context, Entity? source, Entity? target)
    {
        if (target == null)
            return false;

        return meta.CheckCamp ? context.Map.IsInSelfBornPoint(target) : context.Map.IsInBornPoint(target);
    }
}

public class TfInBornPointMeta
{
    public bool CheckCamp;
}
