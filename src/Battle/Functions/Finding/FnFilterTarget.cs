/*
 * Passes only if the target meets both the camp and the unit filter, and exposes two function
 * lists as the branches for success and failure.
 */
namespace Skirmish.Battle;

/// <summary>Checks if the target is a unit of this camp and kind.</summary>
[ResMeta(typeof(FnFilterTargetMeta))]
public sealed class FnFilterTarget : ConditionFunction<FnFilterTargetMeta>
{
    /// <summary>
    /// The camp is judged relative to the executor, the kind by the target alone. A failed camp
    /// check skips the second one.
    /// </summary>
    protected override bool? Evaluate(FnFilterTargetMeta meta, GameContext context, Entity? executor, Entity? target) =>
        GameCommon.Check(meta.CampFilter, executor, target) && GameCommon.Check(meta.TargetFilter, target);
}

public class FnFilterTargetMeta : IConditionFunctionMeta
{
    public CampTypeMask CampFilter = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
    public FunctionRes[] Functions = [];
    public FunctionRes[] FailFuncs = [];

    FunctionRes[] IConditionFunctionMeta.Then => Functions;
    FunctionRes[] IConditionFunctionMeta.Else => FailFuncs;
}
