namespace Skirmish.Battle;

/// <summary>Checks if the ratio of the target's health to its maximum is below this.</summary>
[ResMeta(typeof(FnCheckHpMeta))]
public sealed class FnCheckHp : ConditionFunction<FnCheckHpMeta>
{
    protected override bool? Evaluate(FnCheckHpMeta meta, GameContext context, Entity? executor, Entity? target) =>
        target?.Unit is { } unit ? unit.HpAttr.ValueRatio < meta.Ratio : null;
}

public class FnCheckHpMeta : IConditionFunctionMeta
{
    public long Ratio;
    public FunctionRes[] LFuncs = [];
    public FunctionRes[] GeFuncs = [];

    FunctionRes[] IConditionFunctionMeta.Then => LFuncs;
    FunctionRes[] IConditionFunctionMeta.Else => GeFuncs;
}
