/*
 * Compares the distance between two positions with a limit and runs GFuncs if it is greater,
 * otherwise LEFuncs. If one of the entities is missing, neither list runs.
 */
namespace Skirmish.Battle;

/// <summary>Checks if the distance between two entities is greater than this.</summary>
[ResMeta(typeof(FnCheckDistanceMeta))]
public sealed class FnCheckDistance : ConditionFunction<FnCheckDistanceMeta>
{
    protected override bool? Evaluate(FnCheckDistanceMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var from = GameCommon.GetEntity(meta.SourceType, executor, target)?.Transform2D;
        var to = GameCommon.GetEntity(meta.TargetType, executor, target)?.Transform2D;
        if (from == null || to == null)
            return null;

        // The limit is scaled, not the measured distance: a source scale of 2.0 doubles Dist. A
        // distance equal to the limit is not greater, so it leads to LEFuncs.
        return from.Pos.Distance(to.Pos) > (meta.ApplyScale ? FixedMath.FixMul(from.Scale, meta.Dist) : meta.Dist);
    }
}

public class FnCheckDistanceMeta : IConditionFunctionMeta
{
    public EntitySelection SourceType = EntitySelection.Executer;
    public EntitySelection TargetType = EntitySelection.Target;

    /// <summary>Multiplies the distance by the scale of the source.</summary>
    public bool ApplyScale;
    public long Dist;
    public FunctionRes[] LEFuncs = [];
    public FunctionRes[] GFuncs = [];

    FunctionRes[] IConditionFunctionMeta.Then => GFuncs;
    FunctionRes[] IConditionFunctionMeta.Else => LEFuncs;
}
