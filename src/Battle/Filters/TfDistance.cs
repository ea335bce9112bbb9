/*
 * Resolves two entities from source and target and compares the distance between their positions
 * with a fixed value.
 */
namespace Skirmish.Battle;

/// <summary>Compares the distance between two entities.</summary>
[ResMeta(typeof(TfDistanceMeta))]
public sealed class TfDistance : TargetFilter<TfDistanceMeta>
{
    protected override bool Check(TfDistanceMeta meta, GameContext context, Entity? source, Entity? target)
    {
        var from = GameCommon.GetEntity(meta.Source, source, target);
        var to = GameCommon.GetEntity(meta.Target, source, target);
        // A missing entity fails here instead of counting as distance 0, which would satisfy Less
        // for a positive CmpVal.
        return from != null && to != null
            && GameCommon.Check(meta.Operator, from.Transform2D.Pos.Distance(to.Transform2D.Pos), meta.CmpVal);
    }
}

public class TfDistanceMeta
{
    public EntitySelection Source = EntitySelection.Executer;
    public EntitySelection Target = EntitySelection.Target;
    public ComparisonOperator Operator;
    public long CmpVal;
}
